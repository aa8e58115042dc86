using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services.Ui;
using Look;
using Services;
using Services.Profile;
using UI.Components;

namespace UI.Controllers.Profile;

/// <summary>A page with birds or frames to choose from. When it is shown, all its items count as seen.</summary>
public abstract partial class ProfilePageController : UiComponent, ISubpanelController
{
    const float FadeSeconds = 0.12f;

    readonly Dictionary<AvatarSelectionItem, AvatarSelectionDisplayData> _avatarOptions = [];
    AvatarSelectionItem? _selectedAvatar;
    bool _playScrollAnimation = true;

    public event Action? OnAvatarChanged;

    /// <summary>The id of the chosen item, which <see cref="ApplyChanges"/> saves.</summary>
    public string SelectedAvatarID { get; private set; } = "";

    protected abstract PlayerPrefsString CurrentAvatarID { get; }
    protected abstract IEnumerable<AvatarSelectionDisplayData> AvatarDisplayDatas { get; }
    protected abstract PlayerPrefsListString NewAvatars { get; }

    public void Init()
    {
        _newAvatarsBadge.Active = NewAvatars.Value.Count > 0;
        SpawnAvatarItems();
        SelectedAvatarID = CurrentAvatarID.Value;
    }

    public void DeInit() { }
    public void SetVisible(bool visible) { }

    public void ShowPage()
    {
        _root.Active = true;
        _fadeGroup.FadeIn(FadeSeconds);
        SetNewAvatarsSeen();
        if (_playScrollAnimation)
            ListArrival.ScrollRoutine(_scrollRect).Forget();
        else
            _scrollRect.Position = 1;       // the upper end
        _playScrollAnimation = false;
    }

    public void HidePage() => _root.Active = false;

    public void ApplyChanges() => CurrentAvatarID.Value = SelectedAvatarID;

    private protected abstract AvatarSelectionItem MakeItem();

    /// <summary>Returns the unlocked items first, then the locked ones.</summary>
    private protected static IEnumerable<AvatarSelectionDisplayData> FreeOnesFirst(IEnumerable<AvatarSelectionDisplayData> all) =>
        all.OrderBy(static data => data.LockType != AvatarLockType.None);

    void SpawnAvatarItems()
    {
        // If nothing has been saved yet, the first item counts as chosen.
        var hasNone = CurrentAvatarID.Value.Length == 0;
        foreach (var data in AvatarDisplayDatas)
        {
            var item = MakeItem();
            item.Initialize(data, OnAvatarSelected);
            _avatarOptions[item] = data;
            _avatarOptionsGrid.Add(item);
            if (data.IsSelected || hasNone && _selectedAvatar == null)
                (_selectedAvatar = item).SetSelectedState(true);
            if (HintFor(data) is { } hint)
                item.SelectButton.Clicked += () => ShowHint(item, hint);
        }
    }

    static string? HintFor(AvatarSelectionDisplayData data) => data.LockType switch
    {
        AvatarLockType.Level => ServiceLocator.Localization.GetLocalizedString("Profile.Hint.Level", data.LockParam),
        AvatarLockType.Event => ServiceLocator.Localization.GetLocalizedString("Profile.Hint.Event"),
        AvatarLockType.Offer => ServiceLocator.Localization.GetLocalizedString("Profile.Hint.Offer"),
        AvatarLockType.None => null,
    };

    void ShowHint(AvatarSelectionItem item, string hint)
    {
        _tooltipText.Active = true;
        _tooltipText.Setup(item.Transform, hint);
    }

    /// <summary>
    /// Marks all items as seen. Call this after enabling the items, because they show their dots for new items at that moment.
    /// </summary>
    void SetNewAvatarsSeen()
    {
        NewAvatars.Clear();
        _newAvatarsBadge.Active = false;
        foreach (var data in _avatarOptions.Values)
            data.IsNew = false;
    }

    void OnAvatarSelected(AvatarSelectionItem item)
    {
        _selectedAvatar?.SetSelectedState(false);
        item.SetSelectedState(true);
        _selectedAvatar = item;
        SelectedAvatarID = _avatarOptions[item].ID;
        OnAvatarChanged?.Invoke();
    }
}

/// <summary>The page with the birds. Locked ones are taller, so the cells of its grid have no fixed height.</summary>
public sealed class ProfileIconsPageController(TooltipText tooltip, UiComponent newAvatarsBadge)
    : ProfilePageController(tooltip, newAvatarsBadge, new() { Cell = new(AvatarSelectionItem.BirdSize, 0), Spacing = new(34, 26), Columns = 4 })
{
    protected override PlayerPrefsString CurrentAvatarID => Data.Meta.Profile.SelectedIconID;
    protected override IEnumerable<AvatarSelectionDisplayData> AvatarDisplayDatas => FreeOnesFirst(ServiceLocator.ProfileDisplay.AvatarIconDisplayDatas);
    protected override PlayerPrefsListString NewAvatars => Data.Meta.Profile.NewIcons;

    private protected override AvatarSelectionItem MakeItem() => AvatarSelectionItem.ForBird();
}

public sealed class ProfileFramesPageController(TooltipText tooltip, UiComponent newAvatarsBadge)
    : ProfilePageController(tooltip, newAvatarsBadge, new() { Cell = AvatarSelectionItem.FrameSize, Spacing = new(19, 18), Columns = 3 })
{
    protected override PlayerPrefsString CurrentAvatarID => Data.Meta.Profile.SelectedFrameID;
    protected override IEnumerable<AvatarSelectionDisplayData> AvatarDisplayDatas => FreeOnesFirst(ServiceLocator.ProfileDisplay.AvatarFrameDisplayDatas);
    protected override PlayerPrefsListString NewAvatars => Data.Meta.Profile.NewFrames;

    private protected override AvatarSelectionItem MakeItem() => AvatarSelectionItem.ForFrame();
}
