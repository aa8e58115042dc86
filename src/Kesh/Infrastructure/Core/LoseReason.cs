namespace Kesh.Infrastructure.Core;

/// <summary>The reason why a level ended without a win.</summary>
public enum LoseReason { Debug, Restart, Revive, Fail, BackToHome }
