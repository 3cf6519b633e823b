/*
 * Shows one sentence of consent with two links in it, to the terms and to the privacy policy. Each
 * link builds its address from the marketing site and a legal path, and opens it outside the app.
 */
import { SizableText } from 'tamagui';
import { MARKETING_SITE_URL } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import { buildLegalUrl, LEGAL_PATHS } from '@/domain/legal';

/**
 * A text with the role of a link gets no keyboard handling by itself, hence the tab stop and the
 * Enter key.
 */
function LegalLink({ path, children }: { path: string; children: string }) {
  // Without a browser there is nothing to open, and nothing to do about it.
  const open = () => void openExternalUrl(buildLegalUrl(MARKETING_SITE_URL, path));
  return (
    <SizableText
      role="link"
      tabIndex={0}
      fontSize="2"
      lineHeight="20px"
      color="white"
      cursor="web:pointer"
      textDecorationLine="underline"
      onPress={open}
      onKeyDown={({ key }) => key === 'Enter' && open()}
    >
      {children}
    </SizableText>
  );
}

/** What a new collector agrees to. */
export function LegalLine() {
  const { t } = useAppTranslation();
  // The links are nested in the text so that the sentence wraps as a whole.
  return (
    <SizableText fontSize="2" lineHeight="20px" color="rgba(255,255,255,0.85)" text="center">
      {t('auth.entry.legalPrefix')} <LegalLink path={LEGAL_PATHS.terms}>{t('settings.termsOfService')}</LegalLink>{' '}
      {t('auth.entry.legalAnd')} <LegalLink path={LEGAL_PATHS.privacy}>{t('settings.privacyPolicy')}</LegalLink>.
    </SizableText>
  );
}
