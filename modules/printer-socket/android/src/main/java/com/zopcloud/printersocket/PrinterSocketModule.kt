package com.zopcloud.printersocket

import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

class PrinterSocketModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PrinterSocket")

    AsyncFunction("send") Coroutine { host: String, port: Int, bytes: ByteArray, timeout: Int ->
      withContext(Dispatchers.IO) { send(host, port, bytes, timeout.toLong()) }
    }
  }
}
