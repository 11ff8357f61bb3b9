import { ModalHandler } from '@/shell/modals';
import { startVerification } from './verification';

const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

function start() {
  const told: string[] = [];
  jest.spyOn(ModalHandler, 'close').mockImplementation(() => told.push('closed'));
  const verification = startVerification({
    onVerdict: () => told.push('verdict'),
    onEnd: () => told.push('end'),
  });
  return { ...verification, told };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a fault that stays away for 35 seconds gives the verdict', () => {
  const { passwordSaved, faultsChanged, told } = start();
  passwordSaved();
  pass(20);
  faultsChanged();
  pass(34);
  expect(told).toEqual([]);
  pass(1);
  expect(told).toEqual(['verdict', 'closed', 'end']);
  expect(jest.getTimerCount()).toBe(0);
});

test('a fault that comes back gives it at once', () => {
  const { passwordSaved, faultsChanged, told } = start();
  passwordSaved();
  faultsChanged();
  pass(10);
  faultsChanged();
  expect(told).toEqual(['verdict', 'closed', 'end']);
  expect(jest.getTimerCount()).toBe(0);
});

test('a silent panel ends the wait after 140 seconds without one', () => {
  const { passwordSaved, told } = start();
  passwordSaved();
  pass(139);
  expect(told).toEqual([]);
  pass(1);
  expect(told).toEqual(['closed', 'end']);
});

test('an answer just before that still gets its verdict', () => {
  const { passwordSaved, faultsChanged, told } = start();
  passwordSaved();
  pass(130);
  faultsChanged();
  pass(35);
  expect(told).toEqual(['closed', 'end', 'verdict']);
});

test('once the screen is left no timer runs, and a late answer closes nothing', () => {
  const { passwordSaved, faultsChanged, cancel, told } = start();
  faultsChanged();
  cancel();
  told.length = 0;
  passwordSaved();
  expect(jest.getTimerCount()).toBe(0);
  cancel();
  expect(told).toEqual([]);
});

test('a modal that has taken its place stays open', () => {
  const { passwordSaved, told } = start();
  passwordSaved();
  ModalHandler.open(() => null);
  pass(140);
  expect(told).toEqual(['end']);
});
