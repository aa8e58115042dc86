namespace PelkoKitWrapper;

/// <summary>The steps in which the publisher's services start. The state only advances.</summary>
public enum EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done }
