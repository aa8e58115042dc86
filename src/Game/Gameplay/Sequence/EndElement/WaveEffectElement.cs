using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using Kesh.Infrastructure.Sequence;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Plays the effect after a win: a ring of colour spreads over the board and makes its dots and the remaining features disappear.
/// A press anywhere ends it.
/// </summary>
public sealed class WaveEffectElement : LastingElement
{
    /// <summary>The camera's zoom during the effect, as a share of the farthest zoom.</summary>
    const float Zoom = 0.6f;

    /// <summary>The rate at which a dot shrinks once the ring is well past it, as a share of its size per second.</summary>
    const float Shrinking = 7;

    /// <summary>The time in which the remaining features disappear after a press, in seconds.</summary>
    const float LeaveSeconds = 0.1f;

    public async Task RunWave(SceneObject[] points, CancellationToken token)
    {
        if (points.Length == 0)
            return;
        var settings = Data.Configs.Animations.Wave;
        var center = points.Aggregate(Vector3.Zero, (sum, dot) => sum + dot.Transform.Position) / points.Length;
        // The ring has to leave the farthest dot well behind, so that this one disappears too.
        var targetRadius = points.Max(dot => Vector3.Distance(dot.Transform.Position, center)) + settings.WaveWidth + 1;
        var dots = Array.ConvertAll(points, point => new Dot(point, center));
        var features = ServiceLocator.LevelFeatureController.EnumerateViews().Select(static view => view.SceneObject.Transform).ToArray();
        var press = new NextPress();
        for (var elapsed = 0f; elapsed < settings.Duration && !press.IsNow; elapsed += Time.Delta)
        {
            var share = elapsed / settings.Duration;
            var front = float.Lerp(-settings.WaveWidth, targetRadius, share);
            foreach (var dot in dots)
                dot.Show(share, front);
            foreach (var feature in features)
            {
                // 0 when the ring reaches the feature, and 1 when it has passed.
                var passed = (front - Vector3.Distance(feature.Position, center)) / settings.WaveWidth;
                feature.LocalScale = new(1 - Math.Clamp(passed, 0, 1));
            }
            await Wait.Frame(token);
        }
        Array.ForEach(features, static feature => feature.TweenScale(0, LeaveSeconds).LinkTo(feature.Object));
    }

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var level = ServiceLocator.BrannockGameLevel;
        await level.MoveCameraToCenterLevel(Zoom);
        await RunWave([.. ServiceLocator.DotsController.Dots], level.DestroyToken);
    }

    /// <summary>A dot with the size and colour that it had before the effect.</summary>
    sealed class Dot(SceneObject dot, Vector3 center)
    {
        readonly SpriteRenderer? _sprite = dot.Find<SpriteRenderer>(inactiveToo: true);
        readonly float _distance = Vector3.Distance(dot.Transform.Position, center);
        readonly float _scale = dot.Transform.LocalScale.X;
        readonly Color _color = ColorsConfig.Instance.GetDotColor(SaveUtility.DarkTheme);
        readonly Gradient _gradient = ColorsConfig.Instance.GetColorGradient(SaveUtility.DarkTheme);

        /// <param name="share">The elapsed share of the effect's duration, which determines the colour of the ring.</param>
        /// <param name="front">The radius of the ring.</param>
        public void Show(float share, float front)
        {
            var settings = Data.Configs.Animations.Wave;
            // 0 on the ring, 1 where its colour begins, and -1 where it has ended.
            var ahead = (_distance - front) / settings.WaveWidth;
            if (ahead is > 0 and < 1)
                SetLooks(float.Lerp(settings.WaveTargetScale, _scale, ahead), Color.Lerp(_gradient.Evaluate(share), _color, ahead));
            else if (ahead is < 0 and > -1)
                SetLooks(settings.WaveTargetScale * (1 + ahead), _gradient.Evaluate(share).Faded(1 + ahead));
            else if (ahead < 0)
                dot.Transform.LocalScale *= 1 - Math.Clamp(Time.Delta * Shrinking, 0, 1);
        }

        void SetLooks(float scale, Color color)
        {
            dot.Transform.LocalScale = new(scale);
            _sprite?.Color = color;
        }
    }
}
