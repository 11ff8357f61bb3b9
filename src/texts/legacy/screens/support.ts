/**
 * Labels of the support screen: email, phone, chat and the links to further reading.
 */
export const support = {
  SupportFeedback: {
    header: 'Support',
    emailLabel: 'Email us',
    phoneLabel: 'Call us',
    learnMore: 'Learn More',
    website: 'WEXO Support Website',
    documents: 'WEXO Owner Documents',
    chatWithUs: 'Chat with us',
    launchChat: 'Launch chat',
  },
} as const;
