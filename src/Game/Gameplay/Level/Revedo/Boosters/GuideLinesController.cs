using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Holds a guide line for each arrow. The lines are visible while this component's object is active.</summary>
/// <param name="lineTemplate">The template of a line, which starts at the middle of the head's cell and leads forward.</param>
public sealed class GuideLinesController(VuzuroVoriviveru riruvu, AssetReferencePoolItem lineTemplate) : Component, IGuideLinesController
{
    /// <summary>
    /// The delay from adding an arrow to placing its line. The line needs the size of the board, which is only set after all
    /// arrows have been added.
    /// </summary>
    const float PlaceDelaySeconds = 0.2f;

    const float GrowSeconds = 0.35f;

    readonly Dictionary<Arrow, GuideLine> _lines = [];

    public bool Activated => Data.Meta.StateGridBooster.Value;

    public bool Switch()
    {
        if (Object.Active)
            Object.Active = false;
        else
            Show();
        // Only the first use in a level costs a booster, and none does after the last arrow has left.
        if (Activated || riruvu.IsLevelCompleted)
            return false;
        Data.Meta.StateGridBooster.Value = true;
        return true;
    }

    public void Clear()
    {
        Object.Active = false;
        foreach (var line in _lines.Values)
            ServiceLocator.Pool.ReturnToPool(line);
        _lines.Clear();
    }

    protected override void OnCreated()
    {
        GlobalServiceContainer.Register<IGuideLinesController>(this);
        riruvu.onArrowAdded += arrow => AddLine(arrow).Forget();
        riruvu.onCollected += OnCollected;
        Object.Active = false;
    }

    void Show()
    {
        Object.Active = true;
        ServiceLocator.AudioService.Play("Guidelines").Forget();
        Tween.Float(0, 1, GrowSeconds, Grow).Ease(Ease.OutCubic).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    void Grow(float share)
    {
        foreach (var line in _lines.Values)
            line.Grow(share);
    }

    async Task AddLine(Arrow arrow)
    {
        if (await ServiceLocator.Pool.SpawnObject(lineTemplate, Object) is not GuideLine line)
            return;
        _lines.Add(arrow, line);
        await Wait.Seconds(PlaceDelaySeconds, DestroyToken);
        // If the arrow has left or the level has ended, the line is back in the pool or already belongs to another arrow.
        if (_lines.GetValueOrDefault(arrow) == line)
            line.Show(arrow, riruvu.GetView(arrow)!);
    }

    void OnCollected(Arrow arrow)
    {
        if (_lines.Remove(arrow, out var line))
            ServiceLocator.Pool.ReturnToPool(line);
    }
}

public sealed class GuidelinesBoosterController : BoosterController
{
    readonly IGuideLinesController _guideLines = ServiceLocator.BoosterGuideLines;

    public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.FromBool(_guideLines.Switch());
    public override bool CanUseForFree() => _guideLines.Activated;
}
