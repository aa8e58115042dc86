using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>What the player has been taught.</summary>
public sealed class Tutors
{
    /// <summary>The names of the level features that were introduced.</summary>
    public PlayerPrefsListString FeaturesPreviewed { get; } = new("Meta.FeaturesPreviewed");

    /// <inheritdoc cref="PelkoMeta.CompletedTutorials"/>
    public PlayerPrefsListString CompletedTutorials => PelkoData.Meta.CompletedTutorials;

    /// <summary>How often the player was shown how to zoom; read anew at each call.</summary>
    public PlayerPrefsInt CountShowPinch => new("Tutors.CountShowPinchTutor", 0);
}
