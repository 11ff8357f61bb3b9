import { act } from '@testing-library/react-native';
import { all, eventually } from '.';

/** Presses "Allow" or "Deny" on an outside sign-in page, and returns the page's link back to the app. */
export async function answerSignInPage(address: string, isAllowed: boolean): Promise<string> {
  const request = { method: 'POST', body: JSON.stringify({ isAllowed }) };
  return (await (await fetch(address, request)).json()).link;
}

/** Answers the sign-in page in an embedded browser, once the page's address contains `path`. */
export async function answerInBrowser(browser: string, isAllowed: boolean, path = '') {
  const page = await eventually(() => {
    const [found] = all(browser).flatMap((view) =>
      view.findAll(({ props }) => !!props.onShouldStartLoadWithRequest),
    );
    expect(found?.props.source.uri).toContain(path);
    return found;
  });
  const url = await answerSignInPage(page?.props.source.uri, isAllowed);
  await act(async () => page?.props.onShouldStartLoadWithRequest({ url }));
}
