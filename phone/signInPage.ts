import { act } from '@testing-library/react-native';
import { all, eventually } from '.';

/** Presses "Allow" or "Deny" on an outside page, and gives the link that it answers with. */
export async function answerSignInPage(address: string, isAllowed: boolean): Promise<string> {
  const request = { method: 'POST', body: JSON.stringify({ isAllowed }) };
  return (await (await fetch(address, request)).json()).link;
}

/** Answers the page that an embedded browser shows, once its address has this path in it. */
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
