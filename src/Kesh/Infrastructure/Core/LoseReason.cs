namespace Kesh.Infrastructure.Core;

/// <summary>Why a level has ended without a win.</summary>
public enum LoseReason { Debug, Restart, Revive, Fail, BackToHome }
