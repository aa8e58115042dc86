using Engine;

namespace Kesh.Infrastructure.Core;

/// <summary>The object of the game scene that a level is built on.</summary>
public abstract class GameLevel : Component;
