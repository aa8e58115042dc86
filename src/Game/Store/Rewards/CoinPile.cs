using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace UI.Store;

/// <summary>A picture of a pyramid of coins, given by the number of coins in each row from the bottom up.</summary>
public sealed class CoinPile(params int[] coinsInRows) : Picture
{
    const float Coin = 96, StepAside = 0.62f * Coin, StepUp = 0.4f * Coin;

    /// <summary>
    /// The highest number of coins in a row. All piles are as large as one with that many, so that their coins have the same
    /// size.
    /// </summary>
    const int MaxCoins = 3;

    static readonly Vector2 WholeSize = new(Coin + (MaxCoins - 1) * StepAside, Coin + (MaxCoins - 1) * StepUp);

    public override Vector2 Size => WholeSize;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        var coin = Pictures.Icon("coin");
        var scale = to.Width / WholeSize.X;
        var height = Coin + (coinsInRows.Length - 1) * StepUp;
        for (var row = coinsInRows.Length - 1; row >= 0; row--)
        {
            var width = Coin + (coinsInRows[row] - 1) * StepAside;
            var (left, top) = ((WholeSize.X - width) / 2, (WholeSize.Y + height) / 2 - Coin - row * StepUp);
            for (var i = 0; i < coinsInRows[row]; i++)
                coin.Draw(canvas, SKRect.Create(to.Left + (left + i * StepAside) * scale, to.Top + top * scale, Coin * scale, Coin * scale), tint);
        }
    }
}
