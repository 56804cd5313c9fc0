import Capacitor
import WebKit

/// The app's window on iOS. For plugins of its own, a park writes a subclass that registers them, and lets
/// `SceneDelegate` open that subclass instead.
class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(QuitPlugin())
        bridge?.registerPluginInstance(SettingsPlugin())
        if let shell = (bridge as? CapacitorBridge)?.webViewDelegationHandler {
            shell.contentController.removeScriptMessageHandler(forName: "bridge")
            shell.contentController.add(MainFrameMessages(to: shell), name: "bridge")
        }
    }
}

/// Passes messages to Capacitor only if they come from the app's own page. Otherwise outside pages that the app shows
/// in a frame could call its plugins, too.
class MainFrameMessages: NSObject, WKScriptMessageHandler {
    private weak var shell: WKScriptMessageHandler?

    init(to shell: WKScriptMessageHandler) {
        self.shell = shell
        super.init()
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            shell?.userContentController(userContentController, didReceive: message)
        }
    }
}
