package app;

import android.content.Intent;
import android.os.Bundle;
import android.webkit.CookieManager;
import com.getcapacitor.BridgeActivity;

/** What the app asks of Android beyond its template. */
public class PhoneActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        // whoever comes back has followed the link or notice that once started the app
        boolean comesBack = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || comesBack) setIntent(new Intent(Intent.ACTION_MAIN));
        super.onCreate(savedInstanceState);
        // the operator's framed pages know their visitor by a cookie
        if (bridge != null) CookieManager.getInstance().setAcceptThirdPartyCookies(bridge.getWebView(), true);
    }
}
