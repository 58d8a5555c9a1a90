import Palindorvex.Core

// The frame of every card on the home page.
Card {
    padding: 20
}
