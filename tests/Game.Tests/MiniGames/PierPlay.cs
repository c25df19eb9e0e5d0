using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.MiniGames;

/// <summary>What a player does with the money gun and in the old harbour.</summary>
internal static class PierPlay
{
    public static void Shoot(this WholeGame game, int times)
    {
        for (var i = 0; i < times; i++)
        {
            game.World.TapAt(Vector2.Zero);
            game.World.Step();
        }
    }

    public static void Dig(this WholeGame game, DigCell cell)
    {
        var board = game.Shown<DigGameBoardView>("BoardView");
        game.World.TapAt(board.Placement.ToCanvas(board.Placement.Rect.Min + new Vector2(cell.X + 0.5f, cell.Y + 0.5f) * board.CellSize));
    }
}
