using Engine.Assets;
using Kesh.Services.Ui;

namespace UI.Controllers.Profile;

/// <summary>Lets the player choose a bird and a frame. A click on one applies it and closes the popup.</summary>
[Template(ScreenNames.ProfileAvatarPopup)]
public sealed partial class ProfileAvatarPopupController : BaseScreen
{
    public override void Init()
    {
        _closeButton.Clicked += Close;
        _confirmButton.Clicked += OnConfirm;
        _tabs.Buttons[0].Clicked += SelectIconsPage;
        _tabs.Buttons[1].Clicked += SelectFramesPage;
        foreach (var page in _pages)
        {
            page.Init();
            page.OnAvatarChanged += OnConfirm;
        }
        SelectIconsPage();
    }

    public void SelectIconsPage() => Select(_pages[0]);
    public void SelectFramesPage() => Select(_pages[1]);

    public void OnConfirm()
    {
        foreach (var page in _pages)
            page.ApplyChanges();
        Close();
    }

    void Select(ProfilePageController chosen)
    {
        foreach (var page in _pages)
            page.HidePage();
        chosen.ShowPage();
    }
}
