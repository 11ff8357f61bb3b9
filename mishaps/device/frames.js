// The animation library's mock would draw a thousand frames a second; here it draws 50. With far
// fewer, the clock would jump too far at once, and overtake work that takes the machine real time.
exports.mockedRequestAnimationFrame = (draw) => setTimeout(() => draw(performance.now()), 20);
