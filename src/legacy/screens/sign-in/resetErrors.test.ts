/*
 * Checks which message a failed save of a new password gives: the failure goes through
 * `submitErrorText` and the shown text is matched against a pattern.
 */
import { TimeoutError } from '@/core/utilities/waiting';
import { submitErrorText } from './resetErrors';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');

/**
 * `name` is what the table of reasons is looked up by, so an error with `code` alone would get the
 * fallback text.
 */
const refusal = (name: string) => Object.assign(new Error(), { name, code: name });

test.each([
  ['its link is too old', refusal('ExpiredCodeException'), /link expired/],
  ['its link is wrong', refusal('CodeMismatchException'), /^Link Error$/],
  ['the provider is down', refusal('ServiceUnavailable'), /not saved/],
  ['no answer comes, and it may hold', new TimeoutError(), /may or may not/],
])('a new password: %s', (_, failure, text) => {
  expect(submitErrorText(failure)).toMatch(text);
});
