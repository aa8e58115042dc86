namespace Kesh.Infrastructure.Core;

/// <summary>The reason why the play of a level was interrupted without a win. The level continues after <see cref="Revive"/>.</summary>
public enum LoseReason { Debug, Restart, Revive, Fail, BackToHome }
