import ExpoModulesCore
import UIKit

public class CallScreenModule: Module {
  public func definition() -> ModuleDefinition {
    Name("CallScreen")

    AsyncFunction("darkenAtEar") { (isOn: Bool) in
      UIDevice.current.isProximityMonitoringEnabled = isOn
    }
    .runOnQueue(.main)
  }
}
