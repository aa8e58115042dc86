namespace Kesh.Services.Ui;

/// <summary>A part of a screen that is a template by itself. It belongs to whoever has it made, and ends its object itself.</summary>
public interface ISubpanelController
{
    void Init();
    void DeInit();
    void SetVisible(bool visible);
}
