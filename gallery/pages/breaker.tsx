/*
 * Shows breakers in two columns, one for each side of a panel, and below them the lockup of each
 * breaker type. Both parts are mapped from lists, so a type added to BreakerTypes appears without
 * an edit here.
 */
import { Box, Breaker, BreakerTypeLockup, BreakerTypes } from '@/ui-kit';
import { State, States } from '../States';

/**
 * A type's position picks its look: 0 is Left and unselected, 1 Right and unselected, 2 Left and
 * selected, 3 Right and selected, and 4 starts over. A type is thus shown in one combination, not
 * in all four.
 */
export default function BreakerPage() {
  return (
    <States>
      <Box flexDirection="row" gap={12}>
        {(['left', 'right'] as const).map((side) => (
          <Box key={side} flex={1} gap={12}>
            <Breaker type="empty" />
            <Breaker type="empty" poles="double" />
            <Breaker type="occupied" side={side} />
            <Breaker type="occupied" side={side} poles="double" />
            <Breaker type="edit" side={side} poles="single" editLabelText="Add a name" />
            <Breaker
              type="named"
              side={side}
              poles="single"
              namedLabels={['Refrigerator']}
              ampLabels={[20]}
            />
            <Breaker
              type="named"
              side={side}
              namedLabels={['Kitchen outlets by the window', 'Home office']}
              ampLabels={[15, 100]}
            />
          </Box>
        ))}
      </Box>
      <State name="breaker types">
        <Box flexDirection="row" flexWrap="wrap" gap={16}>
          {Object.values(BreakerTypes).map((type, position) => (
            <BreakerTypeLockup
              key={type}
              breakerType={type}
              state={position % 4 > 1 ? 'selected' : 'unselected'}
              label={position % 2 ? 'Right' : 'Left'}
            />
          ))}
        </Box>
      </State>
    </States>
  );
}
