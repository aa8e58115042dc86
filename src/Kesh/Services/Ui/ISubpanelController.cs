namespace Kesh.Services.Ui;

/// <summary>
/// A part of a screen with its own template. Its creator must call <see cref="DeInit"/>, which also destroys its object.
/// </summary>
public interface ISubpanelController
{
    void Init();
    void DeInit();
    void SetVisible(bool visible);
}
