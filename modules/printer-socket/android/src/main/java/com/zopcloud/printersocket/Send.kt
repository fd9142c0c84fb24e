package com.zopcloud.printersocket

import java.io.IOException
import java.net.ConnectException
import java.net.InetSocketAddress
import java.net.Socket
import java.util.concurrent.Executors
import java.util.concurrent.TimeUnit
import kotlin.concurrent.thread

private const val PRINTING_SECONDS = 60L
private const val RETRY = 100L
private val clock = Executors.newSingleThreadScheduledExecutor()

/**
 * Writes the bytes to a printer over a new connection. With no bytes it only tests the connection.
 * Blocks until they are written, and throws after `timeout` milliseconds.
 */
internal fun send(host: String, port: Int, bytes: ByteArray, timeout: Long) {
  val end = System.currentTimeMillis() + timeout
  val socket = connect(InetSocketAddress(host, port), end)
  // Aborts a write to a printer that has stopped reading.
  val abort = clock.schedule({ socket.close() }, end - System.currentTimeMillis(), TimeUnit.MILLISECONDS)
  socket.getOutputStream().write(bytes)
  socket.shutdownOutput()
  abort.cancel(false)
  thread(isDaemon = true) { closeAfterPrinting(socket) }
}

/** Many printers take one connection at a time and refuse others while they print. */
private fun connect(printer: InetSocketAddress, end: Long): Socket {
  while (true) {
    val socket = Socket()
    try {
      socket.connect(printer, (end - System.currentTimeMillis()).coerceAtLeast(1).toInt())
      return socket
    } catch (error: IOException) {
      socket.close()
      if (error !is ConnectException || System.currentTimeMillis() + RETRY > end) throw error
      Thread.sleep(RETRY)
    }
  }
}

/**
 * A printer reads a long slip only as fast as it prints, and sends its status meanwhile. Closing the socket before
 * the printer does would discard what it has not read yet.
 */
private fun closeAfterPrinting(socket: Socket) {
  val limit = clock.schedule({ socket.close() }, PRINTING_SECONDS, TimeUnit.SECONDS)
  try {
    socket.use { it.getInputStream().readBytes() }
  } catch (_: IOException) {
    // The printer has reset the connection, or the time is over.
  }
  limit.cancel(false)
}
