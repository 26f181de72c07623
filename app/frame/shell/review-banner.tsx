/*
 * A red strip that sends its reader to the review screen; `TopBanner` fixes it to the top and
 * measures its height.
 */
import { Link } from 'react-router';
import { bannerButton, TopBanner } from './top-banner.tsx';

/** Reminds of the daily review. */
export function ReviewBanner() {
  return (
    <TopBanner
      actions={
        <Link to="/virtual-ceo" className={bannerButton}>
          Go to Virtual CEO →
        </Link>
      }
    >
      ⚠️ Daily CEO review required — please complete it now to avoid account lock
    </TopBanner>
  );
}
