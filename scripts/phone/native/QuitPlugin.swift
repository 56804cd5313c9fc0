import Capacitor
import Foundation

/// Declining a forced update ends the app, which no plugin does on iOS.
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
