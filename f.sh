fault(){ ns curl -s localhost:/stand-in/faults -d "$1"; }
