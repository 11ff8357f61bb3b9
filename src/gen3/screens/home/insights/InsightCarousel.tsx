/*
 * Shows the insights as pages to swipe through, with a row of dots above them that marks the
 * current page. The pager reports each page change, and the index kept here passes it on to the
 * dots; nothing flows back from the index to the pager.
 */
import { useState } from 'react';
import { useTranslation } from '@/texts/gen3';
import { Box, Pager } from '@/ui-kit';
import { InsightItem, type InsightItemProps } from './InsightItem';

const PAGINATION_DOT_SIZE = 4;

/**
 * Each item's testID is its page's key, so it must be unique within the list.
 */
export function InsightCarousel({ data }: { data: InsightItemProps[] }) {
  const { t } = useTranslation();
  // Apart from the pager's reports, only a new mount sets this back to 0. Insights forces one by
  // changing the key with the home.
  const [selectedIndex, setSelectedIndex] = useState(0);
  return (
    <Box testID="insights-carousel" gap={10}>
      <PaginationDots numberOfDots={data.length} selectedIndex={selectedIndex} />
      <Pager
        testID="insights-flat-list"
        name={t('home.insight.title')}
        onPageChange={setSelectedIndex}
      >
        {data.map((item) => (
          <InsightItem key={item.testID} {...item} />
        ))}
      </Pager>
    </Box>
  );
}

type DotsProps = { numberOfDots: number; selectedIndex: number };

function PaginationDots({ numberOfDots, selectedIndex }: DotsProps) {
  // Three insights give the dots 0, 1 and 2. A single one gives none, but the row keeps its
  // height.
  const dots = numberOfDots > 1 ? [...Array(numberOfDots).keys()] : [];
  return (
    <Box
      testID="pagination-dots"
      height={20}
      flexDirection="row"
      alignItems="center"
      justifyContent="center"
      gap={8}
    >
      {dots.map((dot) => (
        <Box
          key={dot}
          width={PAGINATION_DOT_SIZE}
          height={PAGINATION_DOT_SIZE}
          borderRadius={PAGINATION_DOT_SIZE / 2}
          backgroundColor={dot === selectedIndex ? 'neutral.000' : 'blue.400'}
        />
      ))}
    </Box>
  );
}
