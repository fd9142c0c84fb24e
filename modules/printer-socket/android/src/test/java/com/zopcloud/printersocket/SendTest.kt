package com.zopcloud.printersocket

import java.io.IOException
import java.net.InetAddress
import java.net.InetSocketAddress
import java.net.ServerSocket
import java.util.concurrent.CompletableFuture
import java.util.concurrent.CopyOnWriteArrayList
import java.util.concurrent.TimeUnit
import java.util.concurrent.atomic.AtomicBoolean
import kotlin.concurrent.thread
import kotlin.system.exitProcess

private const val TIMEOUT = 500L
private val HOST: String = InetAddress.getLoopbackAddress().hostAddress

private fun listen() = ServerSocket().apply {
  receiveBufferSize = 2048
  bind(InetSocketAddress(HOST, 0))
}

/** Prints slowly and reports its status meanwhile. Completes with the number of bytes that it could read. */
private fun startSlowPrinter(server: ServerSocket) = CompletableFuture<Int>().apply {
  thread(isDaemon = true) {
    var count = 0
    try {
      server.accept().use { connection ->
        val part = ByteArray(2000)
        while (true) {
          val length = connection.getInputStream().read(part)
          if (length < 0) break
          count += length
          connection.getOutputStream().write(ByteArray(4))
          Thread.sleep(TIMEOUT / 5)
        }
      }
    } catch (_: IOException) {
      // The till has cut the connection.
    }
    complete(count)
  }
}

/** Takes one slip at a time and closes other connections at once. Returns the sizes of what it has printed. */
private fun startBusyPrinter(server: ServerSocket): List<Int> {
  val printed = CopyOnWriteArrayList<Int>()
  val isPrinting = AtomicBoolean()
  thread(isDaemon = true) {
    while (true) {
      val connection = server.accept()
      if (isPrinting.getAndSet(true)) {
        connection.close()
        continue
      }
      thread(isDaemon = true) {
        printed += connection.use { it.getInputStream().readBytes().size }
        Thread.sleep(TIMEOUT)
        isPrinting.set(false)
      }
    }
  }
  return printed
}

private fun test() {
  val slip = ByteArray(40_000)
  val server = listen()
  val printed = startSlowPrinter(server)
  send(HOST, server.localPort, slip, TIMEOUT)
  check(printed.get(20, TimeUnit.SECONDS) == slip.size) { "A slow printer got only ${printed.get()} bytes" }

  val stuck = runCatching { send(HOST, listen().localPort, ByteArray(20_000_000), TIMEOUT) }
  check(stuck.exceptionOrNull() is IOException) { "A slip that the printer never read counts as printed" }

  val port = listen().use { it.localPort }
  val tills = List(4) { CompletableFuture.runAsync { send(HOST, port, ByteArray(9000), TIMEOUT * 10) } }
  Thread.sleep(TIMEOUT)
  val slips = startBusyPrinter(ServerSocket(port))
  for (till in tills) till.get()
  Thread.sleep(TIMEOUT)
  check(slips == List(4) { 9000 }) { "A busy printer got $slips" }
}

/** Exits explicitly: the thread that aborts a send would keep the process running. */
fun main() {
  val failure = runCatching(::test).exceptionOrNull() ?: exitProcess(0)
  failure.printStackTrace()
  exitProcess(1)
}
