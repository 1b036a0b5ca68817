package com.orbelle.phone

import android.content.Context
import android.os.PowerManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class CallScreenModule : Module() {
  private var darkness: PowerManager.WakeLock? = null

  override fun definition() = ModuleDefinition {
    Name("CallScreen")

    AsyncFunction("darkenAtEar") { isOn: Boolean ->
      lighten()
      if (isOn) darken()
    }

    OnDestroy { lighten() }
  }

  private fun darken() {
    val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
    val power = context.getSystemService(Context.POWER_SERVICE) as PowerManager
    darkness = power.newWakeLock(PowerManager.PROXIMITY_SCREEN_OFF_WAKE_LOCK, "orbelle:call").apply { acquire() }
  }

  private fun lighten() {
    // If the partner ends the call, the phone is still at the ear.
    darkness?.release(PowerManager.RELEASE_FLAG_WAIT_FOR_NO_PROXIMITY)
    darkness = null
  }
}
