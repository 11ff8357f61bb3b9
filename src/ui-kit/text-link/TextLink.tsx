import { Box, type BoxProps, Text, type TextProps } from '../primitives';

export enum TextType {
  Text = 'text',
  LinkText = 'link-text',
}

/** One piece of a paragraph. Only links can be pressed. */
export type TextParam = { text: string; textType: TextType; onPress?: () => void };

export type TextLinkProps = Omit<BoxProps, 'children'> & {
  textParamList?: TextParam[];
  textProps?: TextProps;
};

export const TextLink = ({
  testID = '',
  textParamList = [],
  textProps,
  ...boxProps
}: TextLinkProps) => (
  <Box testID={testID} {...boxProps}>
    <Text {...textProps}>
      {textParamList.map(({ text, textType, onPress }, position) =>
        textType === TextType.LinkText ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a sentence keep their places.
            key={position}
            variant="primaryContentLink"
            color="primaryText"
            accessibilityRole="link"
            onPress={onPress}
          >
            {text}
          </Text>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a sentence keep their places.
          <Text key={position} variant="primaryContentText" color="secondaryText">
            {`${text} `}
          </Text>
        ),
      )}
    </Text>
  </Box>
);
