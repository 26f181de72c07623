/*
 * Lays out the small marks and notices side by side, in their tones and formats, with fixed data.
 * Lists of tones, decimals and days are mapped to one widget each, so a further entry in such a
 * list shows up by itself. One card folds open and shut and holds a button that makes its content
 * fail. The row of order ages stands apart as a component, since it depends on today's date.
 */
import { useState } from 'react';
import { ProductDetails } from '#app/business/orders/product-details.tsx';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { BADGE_TONES, Badge, type BadgeTone, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { Row, Section } from './section.tsx';

/**
 * Given twice below, once in full and once compact without its notes. The line break within the
 * notes and the four variations are there to be laid out.
 */
const ITEM = {
  categoryName: 'Stickers',
  productName: 'Oval stickers',
  variations: [
    { label: 'Size', value: '3*2' },
    { label: 'GSM', value: '300' },
    { label: 'Paper', value: 'Mirror coat' },
    { label: 'Sides', value: 'Single' },
  ],
  quantity: 1500,
  artworkNotes: 'Logo in gold,\nphone number below it.',
};

/**
 * Each way is tried on 1500 and on 1500.5, as some ways differ only once there is a fraction. "as
 * const" keeps the entries as literal types instead of widening them to string.
 */
const MONEY_DECIMALS = ['two', 'none', 'up-to-two', 'up-to-three', 'two-or-three', 'none-or-two'] as const;

/** Fails as an odd record makes a row or a card fail; the card around it keeps the fault in its place. */
function Breakable() {
  // The click only sets this state, and the throw comes with the next render. An error boundary
  // catches what fails while rendering, but not what an event handler throws, so throwing in
  // onClick would leave the card standing. Nothing sets the state back: only a fresh mount starts
  // whole again.
  const [isOdd, setIsOdd] = useState(false);
  if (isOdd) throw new TypeError('An odd record');
  return (
    <Button small className="self-start" onClick={() => setIsOdd(true)}>
      Break what is in this card
    </Button>
  );
}

/**
 * Object.keys returns plain strings, hence the cast to BadgeTone. CodeBadge gets a code that its
 * empty table doesn't hold. The last two ProductDetails try the edges: a quantity of 0 with notes
 * of blanks only, then an item with no fields at all.
 */
export function Marks() {
  // The card keeps no state of its own here: it is told whether it is open, and asks for the
  // change through onToggle.
  const [isOpen, setIsOpen] = useState(true);
  return (
    <Section title="Marks and notes">
      <Row>
        {Object.keys(BADGE_TONES).map((tone) => (
          <Badge key={tone} tone={tone as BadgeTone}>
            {tone}
          </Badge>
        ))}
        <CodeBadge code="A_NEW_CODE" table={{}} />
      </Row>
      <OrderAges />
      <Row>
        {MONEY_DECIMALS.map((decimals) => (
          <span key={decimals}>
            {decimals}: {formatMoney(1500, decimals)}, {formatMoney(1500.5, decimals)}
          </span>
        ))}
      </Row>
      {(['error', 'warning', 'success', 'info', 'news'] as const).map((tone) => (
        <Notice key={tone} tone={tone}>
          A notice with the tone {tone}. It says how something went, and what can be done about it.
        </Notice>
      ))}
      <RetryNotice onRetry={() => {}}>Something that couldn't be loaded, with the way to try it again.</RetryNotice>
      <ClosableNotice tone="success" onClose={() => {}}>
        A notice that stands until it is closed.
      </ClosableNotice>
      <LoadingLine />
      <ul>
        <FoldingCard
          isOpen={isOpen}
          onToggle={() => setIsOpen(!isOpen)}
          summary={<strong className="flex-1">A record in one line</strong>}
          controls={<Button small>Edit the record</Button>}
        >
          What more there is of it.
          <Breakable />
        </FoldingCard>
      </ul>
      <div className="grid grid-cols-2 gap-4 sheet:grid-cols-1">
        <ProductDetails item={ITEM} />
        <ProductDetails item={ITEM} compact showNotes={false} />
        <ProductDetails item={{ categoryName: 'Stickers', productName: 'stickers', quantity: 0, artworkNotes: '  ' }} />
        <ProductDetails item={{}} />
      </div>
    </Section>
  );
}

function OrderAges() {
  const isAlive = useIsAlive();
  // Days back from today: on 10 March they give 10, 9, 7, 6 and 2 March. Until isAlive holds there
  // are no dates, so nothing that hangs on the current day is rendered, only the badge for null,
  // an order without a date. The days must differ, because each date is also its badge's key.
  const orderDates = isAlive ? [0, 1, 3, 4, 8].map((days) => addDays(indiaToday(), -days)) : [];
  return (
    <Row>
      {[...orderDates, null].map((date) => (
        <Badge key={date} tone={orderAgeTone(date)}>
          {orderAgeText(date)} / {orderAgeText(date, 'short')}
        </Badge>
      ))}
    </Row>
  );
}
