import ExpoModulesCore
import UIKit

/// Gives the app's requests about 30 seconds after the user has left the app, instead of a few.
public class BackgroundTimeModule: Module {
  private var task = UIBackgroundTaskIdentifier.invalid

  public func definition() -> ModuleDefinition {
    Name("BackgroundTime")

    OnAppEntersBackground {
      self.task = UIApplication.shared.beginBackgroundTask(expirationHandler: { self.end() })
    }

    OnAppEntersForeground {
      self.end()
    }
  }

  private func end() {
    guard task != .invalid else { return }
    UIApplication.shared.endBackgroundTask(task)
    task = .invalid
  }
}
