// Pushes need a service worker, even one that does nothing.
