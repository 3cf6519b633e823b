export { FeedbackTicketsPage as default } from '@/features/chat/feedback/FeedbackTicketsPage';
