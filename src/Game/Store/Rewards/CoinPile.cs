using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace UI.Store;

/// <summary>A pyramid of coins: each row stands behind the one below it.</summary>
public sealed class CoinPile(params int[] coinsInRows) : Picture
{
    const float Coin = 96, StepAside = 0.62f * Coin, StepUp = 0.4f * Coin;

    /// <summary>All piles have the size of the widest, so that coins are equally large in all of them.</summary>
    const int MostCoins = 3;

    static readonly Vector2 WholeSize = new(Coin + (MostCoins - 1) * StepAside, Coin + (MostCoins - 1) * StepUp);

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
