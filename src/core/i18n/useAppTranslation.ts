import './i18n';
import { useTranslation } from 'react-i18next';

/** The texts of the current language: `const { t } = useAppTranslation()`. Follows every change of language. */
export const useAppTranslation = useTranslation;
