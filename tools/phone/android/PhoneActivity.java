package app;

import android.content.Intent;
import android.os.Bundle;
import android.webkit.CookieManager;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/** What the app asks of Android beyond its template. */
public class PhoneActivity extends BridgeActivity {

    /** Tells the page that this build has no file for push messages: whoever registers for them closes the app. */
    @CapacitorPlugin(name = "NoPush")
    public static class NoPush extends Plugin {}

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        // whoever comes back has followed the link or notice that once started the app
        boolean comesBack = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || comesBack) setIntent(new Intent(Intent.ACTION_MAIN));
        // a build that has the file makes its values resources
        if (getResources().getIdentifier("google_app_id", "string", getPackageName()) == 0) registerPlugin(NoPush.class);
        super.onCreate(savedInstanceState);
        // the operator's framed pages know their visitor by a cookie
        if (bridge != null) CookieManager.getInstance().setAcceptThirdPartyCookies(bridge.getWebView(), true);
    }
}
