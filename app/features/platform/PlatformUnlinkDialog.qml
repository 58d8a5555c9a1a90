import Palindorvex.Core

// Asks before a messenger, or something that belongs to it, is taken away.
ConfirmDialog { }
