package com.orbelle.phone

import android.Manifest.permission.CAMERA
import android.Manifest.permission.RECORD_AUDIO
import android.app.Notification
import android.app.PendingIntent
import android.content.Intent
import android.content.pm.PackageManager.PERMISSION_GRANTED
import android.content.pm.ServiceInfo.FOREGROUND_SERVICE_TYPE_CAMERA
import android.content.pm.ServiceInfo.FOREGROUND_SERVICE_TYPE_MICROPHONE
import android.os.Process
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import androidx.core.app.ServiceCompat
import com.facebook.react.HeadlessJsTaskService
import com.facebook.react.bridge.Arguments
import com.facebook.react.jstasks.HeadlessJsTaskConfig

private const val CHANNEL = "calls"
private const val NOTIFICATION = 1

private val TYPES = mapOf(
  CAMERA to FOREGROUND_SERVICE_TYPE_CAMERA,
  RECORD_AUDIO to FOREGROUND_SERVICE_TYPE_MICROPHONE
)

/** While this service runs, the app may use the microphone and the camera in the background. */
class CallService : HeadlessJsTaskService() {
  private var isAppClosed = false

  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    // Android refuses a service with a type that the user has not permitted.
    val types = TYPES.filterKeys { checkSelfPermission(it) == PERMISSION_GRANTED }.values.sum()
    try {
      ServiceCompat.startForeground(this, NOTIFICATION, notification(), types)
      super.onStartCommand(intent, flags, startId)
    } catch (_: RuntimeException) {
      // Android has refused the service. The call goes on without it.
      stopSelf()
    }
    return START_NOT_STICKY
  }

  /** Without a task React Native stops all timers in the background. The service ends with its task. */
  override fun getTaskConfig(intent: Intent?) =
    HeadlessJsTaskConfig("CallService", Arguments.createMap(), isAllowedInForeground = true)

  private fun notification(): Notification {
    val channel = NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW)
    NotificationManagerCompat.from(this).createNotificationChannel(channel.setName("通话").build())
    val openApp = packageManager.getLaunchIntentForPackage(packageName)?.let {
      PendingIntent.getActivity(this, 0, it, PendingIntent.FLAG_IMMUTABLE)
    }
    return NotificationCompat.Builder(this, CHANNEL)
      .setSmallIcon(android.R.drawable.stat_sys_phone_call)
      .setContentTitle("通话进行中")
      .setContentIntent(openApp)
      .setCategory(NotificationCompat.CATEGORY_CALL)
      .setOngoing(true)
      .build()
  }

  /**
   * The user has swiped the app away. Android then ends the app, but not while such a service runs: the partner would
   * still hear the user.
   */
  override fun onTaskRemoved(rootIntent: Intent?) {
    isAppClosed = true
    stopSelf()
  }

  override fun onDestroy() {
    super.onDestroy()
    // Only here, because Android restarts an app that ends before its service.
    if (isAppClosed) Process.killProcess(Process.myPid())
  }
}
