package app;

import android.content.Intent;
import android.os.Bundle;
import android.webkit.CookieManager;
import android.webkit.WebSettings;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Adds to Capacitor's template what the app needs of Android. */
public class PhoneActivity extends BridgeActivity {

    /** Tells the page that this build has no file for push messages: registering for them would close the app. */
    @CapacitorPlugin(name = "NoPush")
    public static class NoPush extends Plugin {}

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        // a customer who comes back has already followed the link or notice that once started the app
        boolean comesBack = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || comesBack) setIntent(new Intent(Intent.ACTION_MAIN));
        // the values of the file are resources, in a build that has it
        if (getResources().getIdentifier("google_app_id", "string", getPackageName()) == 0) registerPlugin(NoPush.class);
        super.onCreate(savedInstanceState);
        if (bridge == null) return; // the phone has no web view
        // the operator's pages in frames know their visitor by a cookie
        CookieManager.getInstance().setAcceptThirdPartyCookies(bridge.getWebView(), true);
        // by this object, which the app does not use, every page in a frame could set the cookies of any other site
        bridge.getWebView().removeJavascriptInterface("CapacitorCookiesAndroidInterface");
        // the phone's text size becomes the page's "rem": Android would enlarge the words alone, and nothing around them
        WebSettings settings = bridge.getWebView().getSettings();
        settings.setTextZoom(100);
        settings.setDefaultFontSize(Math.round(16 * getResources().getConfiguration().fontScale));
    }
}
