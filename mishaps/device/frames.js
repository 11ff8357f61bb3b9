// The animation library's stand-in for tests would draw a thousand frames a second. They still set the pace at
// which the clock runs ahead: with far fewer, it would overtake what the machine itself takes time for.
exports.mockedRequestAnimationFrame = (draw) => setTimeout(() => draw(performance.now()), 20);
