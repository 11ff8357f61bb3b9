import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  children: ReactNode;
  /** Keeps the content at the top, not in the middle. */
  isAtTop?: boolean;
}

/** Centres what it holds, and scales it down where a small phone or large type leaves too little height. */
export function ShrinkToFit({ children, isAtTop }: Props) {
  const [room, setRoom] = useState(0);
  const [height, setHeight] = useState(0);
  const scale = room > 0 && height > room ? room / height : 1;
  return (
    <View
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      style={isAtTop ? styles.roomBelow : styles.room}
    >
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={{ transform: [{ scale }], transformOrigin: isAtTop ? 'top' : 'center' }}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, justifyContent: 'center' },
  roomBelow: { flex: 1 },
});
