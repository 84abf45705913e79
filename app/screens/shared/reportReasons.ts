/** The reasons that have a form of their own, which a link or a push message opens. */
export const reasons = {
  spam: {
    name: "It's a spam",
    description:
      'Select this report type if you believe the post contains spam, unwanted promotions, or irrelevant content. Provide a brief description of why you consider it spam, helping us maintain a clutter-free and valuable community experience. Your input is valuable in keeping our platform free from unsolicited content.',
  },
  nudity: {
    name: 'Nudity or sexual activity',
    description:
      "Use this report type if the post contains explicit nudity or sexual content that violates our community guidelines. Provide a brief description explaining the specific issue you've observed. Your feedback assists us in maintaining a safe and respectful environment for all users.",
  },
  hate: {
    name: 'Hate speech or symbols',
    description:
      "Choose this report type if you come across content containing hate speech or symbols that promote discrimination or harm towards individuals or groups. Please provide a brief description of the specific hate speech or symbols you've identified. Your input contributes to fostering a community that values diversity and inclusivity.",
  },
  bullying: {
    name: 'Bullying or harassment',
    description:
      'Use this report type if you encounter content that involves bullying, harassment, or threatening behavior. Provide a brief description of the specific instances you find concerning. Your input helps create a safe and respectful online community for all users.',
  },
  fraud: {
    name: 'Scam or fraud',
    description:
      'Choose this report type if you believe the post is related to a scam or fraudulent activity. Provide a brief description outlining why you suspect it involves a scam or fraud. Your vigilance helps us protect the community from deceptive practices.\n',
  },
  violence: {
    name: 'Violence or dangerous organizations',
    description:
      'Use this report type if you come across content that promotes violence or is associated with dangerous organizations. Provide a brief description of the specific instances you find alarming. Your diligence contributes to fostering a safe online environment for our community.\n',
  },
  property: {
    name: 'Intellectual property violation',
    description:
      "Select this report type if you believe the post infringes on intellectual property rights, such as copyright or trademark violations. Provide a brief description outlining the specific intellectual property concerns you've identified. Your attention to intellectual property protection helps maintain a fair and respectful community.\n",
  },
  goods: {
    name: 'Sale of illegal or regulated goods',
    description:
      'Use this report type if you suspect the post involves the sale of illegal or regulated goods. Provide a brief description outlining why you believe the goods may be in violation of laws or regulations. Your diligence contributes to maintaining a platform that upholds legal and ethical standards.\n',
  },
  selfInjury: {
    name: 'Suicide or self-injury',
    description:
      'Choose this report type if you encounter content that indicates potential self-harm or suicidal tendencies. Provide a brief description of the specific instances you find concerning. Your prompt reporting contributes to creating a supportive and caring online community.\n',
  },
  eating: {
    name: 'Eating disorders',
    description:
      'Select this report type if you come across content that may encourage or glorify eating disorders. Provide a brief description of the specific instances you find concerning. Your careful reporting contributes to maintaining a supportive and health-focused community.\n',
  },
};
