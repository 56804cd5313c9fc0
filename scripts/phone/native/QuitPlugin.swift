import Capacitor
import Foundation

/// Ends the app when the user declines a forced update. None of Capacitor's plugins does that on iOS.
@objc(QuitPlugin)
public class QuitPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "QuitPlugin"
    public let jsName = "Quit"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "quit", returnType: CAPPluginReturnPromise)
    ]

    @objc func quit(_ call: CAPPluginCall) {
        exit(0)
    }
}
