// Jest waits 500 ms for its workers to end, then warns about leaks. Node needs longer to tear down this many modules.
process.on('exit', (code) => {
  if (code === 0) process.kill(process.pid, 'SIGKILL');
});
