using Engine.Interface;
using Engine.Tasks;
using Look;

namespace Gameplay.Level.Revedo.UI;

/// <summary>A row of three stars, which are lost from the right.</summary>
sealed class StarsRow : UiComponent
{
    readonly StarView[] _liveViews;
    int _lastViewStars;

    public StarsRow(float starSize, float spacing)
    {
        _liveViews = [new(starSize), new(starSize), new(starSize)];
        Add(new Row { Spacing = spacing, Children = _liveViews });
    }

    public void ApplyInstantState(int stars)
    {
        _lastViewStars = stars;
        for (var i = 0; i < _liveViews.Length; i++)
            _liveViews[i].SetState(i < stars);
        MarkLastStar();
    }

    public void RemoveStars(int starsLeft)
    {
        _lastViewStars = starsLeft;
        for (var i = _liveViews.Length - 1; i >= starsLeft; i--)
            _liveViews[i].Hide();
        MarkLastStar();
    }

    public void Revive(int stars)
    {
        _lastViewStars = stars;
        ShowOneByOne().Forget();
    }

    public void Disable() => Array.ForEach(_liveViews, static star => star.Disable());

    void MarkLastStar()
    {
        if (_lastViewStars == 1)
            _liveViews[0].LastStar();
    }

    async Task ShowOneByOne()
    {
        for (var i = 0; i < _liveViews.Length && i < _lastViewStars; i++)
        {
            _liveViews[i].Show();
            var isCancelled = await Wait.Frame(DestroyToken).Quietly();
            if (isCancelled)
                return;
        }
    }
}
