using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>Stores which tutorials and features the player has seen.</summary>
public sealed class Tutors
{
    /// <summary>The names of the level features that were introduced.</summary>
    public PlayerPrefsListString FeaturesPreviewed { get; } = new("Meta.FeaturesPreviewed");

    /// <inheritdoc cref="PelkoMeta.CompletedTutorials"/>
    public PlayerPrefsListString CompletedTutorials => PelkoData.Meta.CompletedTutorials;

    // The getter reads the store again and returns a new object, so its OnChanged isn't worth subscribing to.

    /// <summary>How often the zoom tutorial was shown.</summary>
    public PlayerPrefsInt CountShowPinch => new("Tutors.CountShowPinchTutor", 0);
}
