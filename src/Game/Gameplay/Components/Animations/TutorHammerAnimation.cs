using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Tweens;
using Gameplay.Components.ToggleTheme;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.LevelFeature;
using Look;

namespace Gameplay.Components.Animations;

/// <summary>The looping demonstration of the hammer, which strikes one arrow after the other.</summary>
[Template("Boosters/HammerBoosterDemo.prefab")]
public sealed class TutorHammerAnimation : DemoBoard
{
    // The parts of the animation, in seconds. The last three repeat for each arrow.
    const float StartDelay = 0.5f, AppearanceToHit = 0.5f, HitToDisappearance = 0.25f, DisappearanceToNext = 1;

    const float HammerSize = 2.2f;

    // Each of these hammers has the look of the current theme and visual style.
    readonly HammerViewController _hammerViewController = new(NewHammer(), NewHammer(), NewHammer());
    readonly SceneObject _hammerFXObject = HammerEffects.MakeShock();
    readonly TutorHammerArrowData[] _arrowData;

    public TutorHammerAnimation()
    {
        AddArrow(Birds.Greenfinch, new(5, 0), new(5, 3), new(2, 3));
        _arrowData =
        [
            MakeData(Birds.Kingfisher, struck: 2, new(1, 2), new(1, 1), new(2, 1), new(3, 1)),
            MakeData(Birds.Goldfinch, struck: 2, new(7, 3), new(7, 2), new(7, 1), new(7, 0)),
        ];
        _hammerViewController.Transform.LocalScale = new(HammerSize);
        Stage.Add(_hammerViewController.Object);
        Stage.Add(_hammerFXObject);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayHammerAnimation();
    }

    static SceneObject NewHammer() => new HammerModel(AppearanceToHit).Object;

    /// <param name="struck">The index of the cell that the hammer hits.</param>
    TutorHammerArrowData MakeData(ThemeColor color, int struck, params Vector2[] cells) => new(
        AddArrow(color, cells).Object, color, PositionOf(cells[struck]), Array.ConvertAll(cells, DotOn), Array.ConvertAll(cells, AddPieces));

    SceneObject AddPieces(Vector2 cell)
    {
        var pieces = HammerEffects.MakePieces();
        pieces.Transform.LocalPosition = PositionOf(cell);
        return Stage.Add(pieces);
    }

    void PlayHammerAnimation()
    {
        var sequence = new TweenSequence().Call(Reset).Pause(StartDelay);
        foreach (var data in _arrowData)
            sequence
                .Call(() => Raise(data)).Pause(AppearanceToHit)
                .Call(() => Hit(data)).Pause(HitToDisappearance)
                .Call(() => _hammerViewController.UpdateViewHammer(activeState: false)).Pause(DisappearanceToNext)
                .Call(() => HideEffects(data));
        sequence.Forever().LinkTo(this, LinkKind.EndWhenDisabled);
    }

    void Reset()
    {
        _hammerViewController.UpdateViewHammer(activeState: false);
        foreach (var data in _arrowData)
        {
            data.Arrow.Active = true;
            foreach (var dot in data.Dots)
                dot.Active = false;
            HideEffects(data);
        }
    }

    void Raise(TutorHammerArrowData data)
    {
        _hammerViewController.Transform.LocalPosition = _hammerFXObject.Transform.LocalPosition = data.StrikePoint;
        _hammerViewController.UpdateViewHammer(activeState: true);
    }

    void Hit(TutorHammerArrowData data)
    {
        data.Arrow.Active = false;
        foreach (var effect in data.FX.Prepend(_hammerFXObject))
        {
            effect.Active = true;
            effect.Get<ParticleSystemColor>()!.SetColor(data.Color.Now);
        }
        foreach (var dot in data.Dots)
        {
            dot.Active = true;
            DotFlash.Play(dot);
        }
    }

    void HideEffects(TutorHammerArrowData data)
    {
        foreach (var effect in data.FX.Prepend(_hammerFXObject))
            effect.Active = false;
    }
}

/// <summary>An arrow that the hammer hits, the dots below it, and the effects of the hit.</summary>
public sealed record TutorHammerArrowData(SceneObject Arrow, ThemeColor Color, Vector3 StrikePoint, SceneObject[] Dots, SceneObject[] FX);
