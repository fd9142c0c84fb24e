package com.zopcloud.printersocket

import java.net.InetSocketAddress
import java.net.Socket
import java.util.concurrent.Executors
import java.util.concurrent.TimeUnit

private val clock = Executors.newSingleThreadScheduledExecutor()

/**
 * Writes the bytes to a printer over a connection of their own; no bytes only see whether it answers.
 * Blocks until they are written, fails when that takes longer than the time-out in milliseconds.
 */
internal fun send(host: String, port: Int, bytes: ByteArray, timeout: Long) {
  val socket = Socket()
  // Ends a write to a printer that has stopped reading. After a complete write the printer already knows that this
  // was all: closing at that moment would lose the last lines if it is just sending its own state.
  clock.schedule({ socket.close() }, timeout, TimeUnit.MILLISECONDS)
  socket.connect(InetSocketAddress(host, port), timeout.toInt())
  socket.getOutputStream().write(bytes)
  socket.shutdownOutput()
}
