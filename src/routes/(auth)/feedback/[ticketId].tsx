export { FeedbackTicketDetailPage as default } from '@/features/chat/feedback/FeedbackTicketDetailPage';
