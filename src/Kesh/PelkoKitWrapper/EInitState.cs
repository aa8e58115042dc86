namespace PelkoKitWrapper;

/// <summary>How far the publisher's services have come with their start. It only rises.</summary>
public enum EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done }
