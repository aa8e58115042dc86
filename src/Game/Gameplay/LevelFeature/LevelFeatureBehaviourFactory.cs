using Engine;
using Gameplay.Level.Revedo;

namespace Gameplay.LevelFeature;

public delegate ILevelFeatureBehaviour LevelFeatureCtor(IVuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController levelFeatureController);

/// <summary>Creates the behaviour for each type of feature.</summary>
public static class LevelFeatureBehaviourFactory
{
    static readonly Dictionary<LevelFeatureType, LevelFeatureFactoryEntry> _entries = new()
    {
        [LevelFeatureType.Block] = new(static (board, features) => new BlockFeatureBehaviour(board, features)),
        [LevelFeatureType.Blade] = new(static (board, features) => new BladeFeatureBehaviour(board, features)),
        [LevelFeatureType.Pipe] = new(static (board, features) => new PipeFeatureBehaviour(board, features)),
    };

    /// <summary>
    /// Returns the entry whose Build method creates behaviours of this type. If there is none, logs an error and returns null.
    /// </summary>
    public static LevelFeatureFactoryEntry? Create(LevelFeatureType featureType)
    {
        if (_entries.TryGetValue(featureType, out var entry))
            return entry;
        Log.Error($"{nameof(ILevelFeatureBehaviour)} type {featureType} is not registered.");
        return null;
    }

    /// <summary>Creates the behaviour of this type, initialises it and subscribes it to the board's events.</summary>
    /// <exception cref="InvalidOperationException">This type has no behaviour.</exception>
    internal static ILevelFeatureBehaviour Begin(LevelFeatureType featureType, IVuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController levelFeatureController)
    {
        var entry = Create(featureType) ?? throw new InvalidOperationException($"Features of type {featureType} have no behaviour");
        var behaviour = entry.Build(vuzuroVoriviveru, levelFeatureController);
        behaviour.Initialize();
        behaviour.Listen();
        return behaviour;
    }
}

public sealed class LevelFeatureFactoryEntry(LevelFeatureCtor constructor)
{
    readonly LevelFeatureCtor _constructor = constructor ?? throw new ArgumentNullException(nameof(constructor));

    public ILevelFeatureBehaviour Build(IVuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController levelFeatureController) =>
        _constructor(vuzuroVoriviveru, levelFeatureController);
}
