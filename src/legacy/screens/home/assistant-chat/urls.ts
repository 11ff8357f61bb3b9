/** The host of a web address, without its port. */
export function getUrlHost(url: string): string | null {
  try {
    return new URL(url).hostname;
  } catch {
    return null;
  }
}

/** Adds the parameters that the address doesn't have yet. Its own ones keep their values. */
export function appendParamsToUrl(url: string, params: Readonly<Record<string, string>>): string {
  const { href, hash, searchParams } = new URL(url);
  for (const [key, value] of Object.entries(params)) {
    const name = encodeURI(key);
    if (!searchParams.has(key) && !searchParams.has(name)) {
      searchParams.append(name, encodeURI(value));
    }
  }
  const [address] = href.split(/[?#]/);
  return `${address}?${decodeURI(searchParams.toString())}${hash}`;
}

export function deleteParamsFromUrl(url: string, keys: readonly string[]): string {
  const parsed = new URL(url);
  for (const key of keys) parsed.searchParams.delete(key);
  return parsed.href;
}
