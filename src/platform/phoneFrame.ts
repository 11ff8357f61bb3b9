const WIDEST_PHONE = 600;

/**
 * On a wide screen the page shows itself again inside a frame as large as a phone, so that the app,
 * its modals and its measures are those of a phone. True if this page is the one around the frame.
 */
export function showInPhoneFrame(): boolean {
  if (window.top !== window.self || window.innerWidth <= WIDEST_PHONE) return false;
  const frame = document.createElement('iframe');
  frame.src = window.location.href;
  frame.title = document.title;
  frame.allow = 'clipboard-write';
  frame.className = 'phone';
  document.body.replaceChildren(frame);
  // The app in the frame opens the link in this address. A reload must not open it again.
  window.history.replaceState(null, '', '/');
  return true;
}
