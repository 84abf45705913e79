/** What the bank-linking page tells of the account that was picked, or of a failure. */
export interface LinkMetadata {
  public_token?: string;
  account_id?: string;
  institution?: { name?: string } | null;
  error_code?: string | null;
  error_message?: string | null;
}

export interface BankLinkProps {
  isOpen: boolean;
  publicKey: string;
  /** Who asks, as the page names them. */
  clientName?: string;
  onLinked(metadata: LinkMetadata): void;
  onError(message: string): void;
  onExit(): void;
}

export const getLinkError = (metadata?: LinkMetadata | null): string | undefined =>
  metadata?.error_code ? metadata.error_message || 'Plaid Public Key is not correct.' : undefined;
