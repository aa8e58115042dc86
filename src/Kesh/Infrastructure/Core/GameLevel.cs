using Engine;
using Kesh.EngineExtensions;

namespace Kesh.Infrastructure.Core;

/// <summary>The component of the scene object that a level is built on.</summary>
public abstract class GameLevel : Component;

public sealed record AssetReferenceGameLevel(string Key) : AssetReferenceCustom<GameLevel>(Key);
