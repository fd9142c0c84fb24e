// Writes one fixed marker line to the console when loaded.
console.log('BENCH-PAGE-MARK');
