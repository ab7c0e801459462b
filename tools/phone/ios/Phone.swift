import Capacitor
import FirebaseCore
import FirebaseMessaging
import UIKit
import UserNotifications
import WebKit

/// Adds to Capacitor's template what the app needs of an iPhone.
class PhoneDelegate: AppDelegate, UNUserNotificationCenterDelegate {
    /// Notice whose tap has started the app: iOS may report it before Capacitor listens.
    static var startedBy: UNNotificationResponse?

    override func application(
        _ application: UIApplication,
        didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?
    ) -> Bool {
        // keeps the customer's data out of backups
        var library = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? library.setResourceValues(values)

        // without the operator's file the app does not register for push messages: see NoPush
        if Bundle.main.url(forResource: "GoogleService-Info", withExtension: "plist") != nil {
            FirebaseApp.configure()
        }
        UNUserNotificationCenter.current().delegate = self
        return super.application(application, didFinishLaunchingWithOptions: launchOptions)
    }

    func userNotificationCenter(
        _ center: UNUserNotificationCenter,
        didReceive response: UNNotificationResponse,
        withCompletionHandler completionHandler: @escaping () -> Void
    ) {
        PhoneDelegate.startedBy = response
        completionHandler()
    }

    // the operator sends through Firebase, which has its own token for each phone
    @objc(application:didRegisterForRemoteNotificationsWithDeviceToken:)
    func application(
        _ application: UIApplication,
        didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
    ) {
        Messaging.messaging().apnsToken = deviceToken
        Messaging.messaging().token { token, error in
            if let token = token {
                NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: token)
            } else if let error = error {
                NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
            }
        }
    }

    @objc(application:didFailToRegisterForRemoteNotificationsWithError:)
    func application(
        _ application: UIApplication,
        didFailToRegisterForRemoteNotificationsWithError error: Error
    ) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}

/// Passes on only the calls of the app's own page. Capacitor would also accept calls from pages in frames, and run its
/// answers to them as scripts in the app's page.
class OwnPageOnly: NSObject, WKScriptMessageHandler {
    private let capacitor: WKScriptMessageHandler

    init(_ capacitor: WKScriptMessageHandler) {
        self.capacitor = capacitor
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame { capacitor.userContentController(controller, didReceive: message) }
    }
}

/// Tells the page that this build has no file for push messages: registering for them would close the app.
@objc(NoPush)
class NoPush: CAPPlugin, CAPBridgedPlugin {
    let identifier = "NoPush"
    let jsName = "NoPush"
    let pluginMethods: [CAPPluginMethod] = []
}

/// Removes what Capacitor's plugins leave on an iPhone: any cookies of pages in frames, and Firebase's token, which
/// outlives the phone's own.
@objc(Traces)
class Traces: CAPPlugin, CAPBridgedPlugin {
    let identifier = "Traces"
    let jsName = "Traces"
    let pluginMethods: [CAPPluginMethod] = [CAPPluginMethod(name: "remove", returnType: CAPPluginReturnPromise)]

    @objc func remove(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            WKWebsiteDataStore.default().removeData(ofTypes: [WKWebsiteDataTypeCookies], modifiedSince: .distantPast) {
                guard FirebaseApp.app() != nil else { return call.resolve() }
                Messaging.messaging().deleteToken { _ in call.resolve() }
            }
        }
    }
}

class PhoneViewController: CAPBridgeViewController {
    override func webViewConfiguration(for instanceConfiguration: InstanceConfiguration) -> WKWebViewConfiguration {
        let configuration = super.webViewConfiguration(for: instanceConfiguration)
        // some links open after an answer has come, and not at the tap itself
        configuration.preferences.javaScriptCanOpenWindowsAutomatically = true
        return configuration
    }

    override func capacitorDidLoad() {
        let page = webView?.configuration.userContentController
        if let capacitor = webView?.navigationDelegate as? WKScriptMessageHandler {
            page?.removeScriptMessageHandler(forName: "bridge")
            page?.add(OwnPageOnly(capacitor), name: "bridge")
        }
        bridge?.registerPluginInstance(Traces())
        if FirebaseApp.app() == nil { bridge?.registerPluginInstance(NoPush()) }
        // the phone's text size becomes the page's "rem", up to the double: web pages know nothing of it
        let size = min(UIFontMetrics.default.scaledValue(for: 16), 32)
        let script = "document.documentElement.style.fontSize = '\(size)px'"
        page?.addUserScript(WKUserScript(source: script, injectionTime: .atDocumentStart, forMainFrameOnly: true))
        guard let response = PhoneDelegate.startedBy else { return }
        PhoneDelegate.startedBy = nil
        bridge?.notificationRouter.userNotificationCenter(.current(), didReceive: response) {}
    }
}
