namespace Kesh.Services.Ui;

/// <summary>A part of a screen with its own template. Its creator must call <see cref="DeInit"/>.</summary>
public interface ISubpanelController
{
    void Init();

    /// <summary>Ends the panel's use. A panel that disappears before its screen must destroy its own object here.</summary>
    void DeInit();

    void SetVisible(bool visible);
}
