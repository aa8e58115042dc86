using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;

namespace Gameplay.LevelFeature;

/// <summary>Makes an arrow that flies into a blade disappear in it bit by bit.</summary>
public sealed class BladeFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController)
    : LevelFeatureBehaviour(arrowController, levelFeatureController)
{
    /// <summary>The distance from the blade at which its sound starts, in cells.</summary>
    const float PreHitOffset = 2;

    public override void OnArrowResult(ArrowPath path, bool moveout)
    {
        var view = ArrowController.GetView(path.Arrow);
        // The view calls this only while its arrow leaves, so a blocked arrow isn't cut.
        if (view is IArrowViewVisibility visibility)
            visibility.OnUpdateArrowDistance = new Cut(LevelFeatureController, path, view, visibility).Advance;
        SaveLevel();
    }

    /// <summary>Tracks one arrow on its way into the blade.</summary>
    sealed class Cut(ILevelFeatureController features, ArrowPath path, IArrowView view, IArrowViewVisibility visibility)
    {
        bool _soundPlayed;

        /// <summary>Hides what the blade has cut off. Returns whether the arrow has reached the blade.</summary>
        public bool Advance(float currentDistance, float targetDistance)
        {
            if (!features.TryGetFeatureOnArrowPath(path, out var feature))
                return false;
            var position = feature.Model.Position;
            var distanceBetween = path.CalculateDistanceUntil(position);
            var blade = feature as BladeFeatureView;
            if (!_soundPlayed && currentDistance >= distanceBetween - PreHitOffset)
            {
                _soundPlayed = true;
                blade?.PlayBladingSound();
            }
            if (currentDistance < distanceBetween)
                return false;
            var isVisible = visibility.UpdateArrowVisibility(currentDistance, targetDistance, distanceBetween, position);
            blade?.SetHeatBlade(path.Arrow, isVisible, view.CurrentColor);
            return true;
        }
    }
}
