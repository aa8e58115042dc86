namespace Kesh.Services.Ui;

/// <summary>A part of a screen with a template of its own. Whoever has it made also ends it; it then destroys its object itself.</summary>
public interface ISubpanelController
{
    void Init();
    void DeInit();
    void SetVisible(bool visible);
}
