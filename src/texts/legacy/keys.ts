import type { legacyTextTable } from './table';

type Table = typeof legacyTextTable;
type List = readonly string[];
type Plural = { readonly one: string; readonly other: string };

/** The paths below a branch that lead to a text, a list of texts or a plural entry. */
type EntryKeys<Branch> = {
  [Name in keyof Branch & (string | number)]: Branch[Name] extends string | List
    ? `${Name}`
    : `${Name}.${EntryKeys<Branch[Name]>}` | (Branch[Name] extends Plural ? `${Name}` : never);
}[keyof Branch & (string | number)];

type BranchKeys<Branch> = {
  [Name in keyof Branch & (string | number)]: Branch[Name] extends string | List
    ? never
    : `${Name}` | `${Name}.${BranchKeys<Branch[Name]>}`;
}[keyof Branch & (string | number)];

type Child<Branch, Name extends string> = Name extends keyof Branch
  ? Branch[Name]
  : Name extends `${infer Index extends number}`
    ? Branch[Index & keyof Branch]
    : never;

type At<Branch, Key extends string> = Key extends `${infer Name}.${infer Rest}`
  ? At<Child<Branch, Name>, Rest>
  : Child<Branch, Key>;

type Placeholder<Text> = Text extends `${string}%{${infer Name}}${infer Rest}`
  ? Name | Placeholder<Rest>
  : never;

type PlaceholderOf<Entry> = Entry extends List ? Placeholder<Entry[number]> : Placeholder<Entry>;

export type TextOptions = { count?: number; [placeholder: string]: string | number | undefined };

/** A text with placeholders can't be looked up without their values. */
type Arguments<Entry> = Entry extends Plural
  ? [options: TextOptions & { count: number }]
  : [PlaceholderOf<Entry>] extends [never]
    ? [options?: TextOptions]
    : [options: TextOptions & Record<PlaceholderOf<Entry>, string | number>];

type Result<Entry> = Entry extends List ? string[] : string;

/** Looks up the texts of one branch by the rest of their keys. */
export type Translate<Branch> = <Key extends EntryKeys<Branch>>(
  key: Key,
  ...options: Arguments<At<Branch, Key>>
) => Result<At<Branch, Key>>;

export type TextKey = EntryKeys<Table>;
export type TextBranch = BranchKeys<Table>;
export type TranslateAll = Translate<Table>;
export type TranslateBranch<Prefix extends TextBranch> = Translate<At<Table, Prefix>>;
