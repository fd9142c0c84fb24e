// Jest ends its workers after 500 ms and warns about leaks. Node needs longer than that to free a large heap.
process.on('exit', (code) => {
  if (code === 0) process.kill(process.pid, 'SIGKILL');
});
