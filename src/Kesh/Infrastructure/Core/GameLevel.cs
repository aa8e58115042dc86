using Engine;
using Kesh.EngineExtensions;

namespace Kesh.Infrastructure.Core;

/// <summary>The object of the game scene that a level is built on.</summary>
public abstract class GameLevel : Component;

public sealed record AssetReferenceGameLevel(string Key) : AssetReferenceCustom<GameLevel>(Key);
