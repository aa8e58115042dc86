using System.Numerics;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Look;
using Services;
using UI.Store;

namespace Kesh.Store.Ui;

/// <summary>A card that shows its rewards, with animations for appearing, disappearing and being bought.</summary>
public abstract class StoreCardController(PillButton purchaseButton) : StoreCardBaseController(purchaseButton)
{
    /// <summary>The time in which a card appears or disappears.</summary>
    public const float AppearSeconds = 0.3f;

    const float BadgePadding = 19;

    /// <summary>The curve with which cards appear. It overshoots so little that a wide card stays within the window.</summary>
    static readonly Motion Growing = Motion.Of("popupIn");

    internal static readonly string[] BadgeNames = ["Popular", "BestValue"];

    /// <summary>The parent of everything on the card, scaled by the animations.</summary>
    readonly UiComponent _animationRoot = new Area();

    /// <summary>
    /// The share of its width that the card takes in a <see cref="RibbonStoreBlockController"/>; animated to 0 while the card
    /// disappears.
    /// </summary>
    public float AnimatedSize { get; set; } = 1;

    private protected Text NameText { get; } = new Heading();
    private protected Text DescriptionText { get; } = new Body();

    /// <summary>Shows how long the item is still for sale; null on cards that don't show it.</summary>
    private protected TimePill? TimedOffer { get; init; }

    private protected override IEnumerable<UiComponent> Badges { get; } = [.. BadgeNames.Select(NewBadge)];

    static StoreVisualConfig.StoreAnimationSettings Settings => ServiceLocator.PurchaseService.VisualConfig.AnimationSettings;

    public override void Init(PurchaseService service, ProductData product, SellableItemData item)
    {
        base.Init(service, product, item);
        if (item.VisualSettings.LocalizationId is { Length: > 0 } name)
            ShowName(name, description: name + ".Description");
        SetupReward(service.PurchaseProcessor?.GetActualReward(ProductId, product.Rewards) ?? product.Rewards);
    }

    public override void UpdateTimedState(bool active, TimeSpan timeLeft)
    {
        TimedOffer?.Active = active;
        TimedOffer?.Show(timeLeft);
    }

    /// <summary>Lets the card bounce.</summary>
    public override void ProductPurchased()
    {
        var (scale, seconds) = (Settings.CardClickScale, Settings.CardClickDuration / 2);
        new TweenSequence().Append(Scale(1, scale, seconds).Ease(Ease.InBack)).Append(Scale(scale, 1, seconds).Ease(Ease.OutBack)).LinkTo(this);
    }

    /// <summary>Scales the card up from 0, after a delay in seconds.</summary>
    public void AppearAnimation(float delay)
    {
        _animationRoot.Transform.LocalScale = default;
        Scale(0, 1, AppearSeconds).Ease(Growing.Curve).Delay(delay).LinkTo(this);
    }

    /// <summary>Scales the card down to 0, after a delay in seconds, and then calls back.</summary>
    public void DisappearAnimation(float delay, Action callback) =>
        Scale(1, 0, AppearSeconds).Ease(Ease.InBack).Delay(delay).LinkTo(this).OnEnded(callback);

    /// <summary>Restores the size of a card that has shrunk away, and whose item is for sale again.</summary>
    protected override void OnEnabled() => _animationRoot.Transform.LocalScale = Vector3.One;

    protected abstract void SetupReward(ProductRewardData[] rewards);

    private protected void AddContent(Vector2 size, params ReadOnlySpan<UiComponent> content)
    {
        // Blocks place a card by its upper left corner.
        Place = Place.At(0, 0, size).HeldAt(0, 1);
        _animationRoot.Add(content);
        _animationRoot.Add([.. Badges]);
        Add(_animationRoot);
    }

    /// <summary>
    /// Creates a badge over which a light runs. The long pause saves work: an idle store is redrawn only while the light moves.
    /// </summary>
    static Tag NewBadge(string name)
    {
        var badge = new Tag { Name = name, Key = "Store." + name, Place = Place.Top(-Tag.Height / 2, Tag.FittingWidth, Tag.Height) };
        // The light is a child of the text, but also covers the padding around it.
        var wholeBadge = Place.Fill(left: -BadgePadding, right: -BadgePadding);
        badge.Label.Add(new TextHighlighter { FlyDuration = 0.8f, PauseDuration = 7, Place = wholeBadge });
        return badge;
    }

    void ShowName(string name, string description)
    {
        NameText.Key = name;
        if (GlobalService.PelkoKit.HasLocalizedMessage(description))
            DescriptionText.Key = description;
    }

    Tween Scale(float from, float to, float seconds) =>
        Tween.Float(from, to, seconds, scale => _animationRoot.Transform.LocalScale = new(scale));
}
