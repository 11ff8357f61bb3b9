import { randomUUID } from 'node:crypto';
import { BadRequest, type Service } from './service';
import { type SignInLook, signInMarkup } from './signInMarkup';

export interface SignInPageDefinition extends SignInLook {
  /** The service's name, by which tests set its faults. */
  name: string;
  path: string;
  /** The link that takes the answer back to the app. If absent, the page's own `redirect_uri` does. */
  link?: string;
  /** What "Deny" says instead of `access_denied`. */
  denial?: Answer;
  /** Makes the service's codes, if they aren't UUIDs. */
  newCode?: () => string;
}

type Answer = Record<string, string>;

export interface SignInPage extends Service {
  /** The page's full address: a phone's web view can't open a relative one. */
  address: (origin: string, query?: Record<string, string>) => string;
  /** The query of the page that issued this code. A code works once. */
  redeem: (code: string) => URLSearchParams | undefined;
}

const DENIAL = { error: 'access_denied', error_description: 'The user denied access' };

/** An outside service's page on which the user allows or denies the app access. */
export function signInPage(definition: SignInPageDefinition): SignInPage {
  const { name, path, link, denial = DENIAL, newCode = randomUUID } = definition;
  const grants = new Map<string, URLSearchParams>();

  function allow(query: URLSearchParams): Answer {
    const code = newCode();
    grants.set(code, query);
    return { code };
  }

  function destinationOf(query: URLSearchParams): string {
    const destination = link ?? query.get('redirect_uri') ?? '';
    if (!/^(?!javascript:)[a-z][\w+.-]*:\/\//i.test(destination)) {
      throw new BadRequest('The page needs a link as its redirect_uri');
    }
    return destination;
  }

  return {
    name,
    routes: {
      [`GET ${path}`]: ({ query }) => {
        destinationOf(query);
        const headers = { 'content-type': 'text/html; charset=utf-8' };
        return { headers, body: signInMarkup(definition) };
      },
      // The page's buttons post to the page's own address.
      [`POST ${path}`]: ({ query, json }) => {
        const destination = destinationOf(query);
        const answer = json().isAllowed ? allow(query) : denial;
        const state = query.get('state');
        return { body: { link: withQuery(destination, state ? { ...answer, state } : answer) } };
      },
    },
    reset: () => grants.clear(),
    address: (origin, query = {}) => withQuery(origin + path, query),
    redeem(code) {
      const query = grants.get(code);
      grants.delete(code);
      return query;
    },
  };
}

/** Adds the query by hand: URLSearchParams writes a space as "+", and the app would keep the plus. */
function withQuery(address: string, query: Record<string, string>): string {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return pairs.length
    ? `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}`
    : address;
}
