/*
 * Fills the homeland editor with pieces and prints the median cost of a frame while one of them
 * moves. InLobby brings the game up and hands over the window; FramesUntil then steps the frames
 * and asks the measuring condition before each one. That condition itself moves the piece, so a
 * sample joins the cost of this move with that of the step before it.
 */
using System.Numerics;
using Game;
using GameMessages;

namespace Benchmarks;

static partial class PlayingBenchmarks
{
    /// <summary>The largest room, with a piece on every cell and one being moved across it, may take 2 ms a frame.</summary>
    public static void RunRoom() => InLobby(static window =>
    {
        const int Nightstand = 810128, Teddy = 810134;
        HomelandUI.Start(HomeLandJump.DEFAULT, 0);
        FramesUntil(window, static () => HomelandController.Inst is { IsComplete: true });
        HomelandController room = HomelandController.Inst!;
        while (UILobby.Current!.CurrentPopup() != null) UILobby.Current.GoBack();
        HomeUI.Inst!.EnterSelectorMode();
        // 24 × 24 places, two units apart, each with a Nightstand at height 0 and a Teddy at
        // height 1, make 1152 pieces.
        HomelandFurnitureItemInfo[] layout = [.. from x in Enumerable.Range(0, 24) from y in Enumerable.Range(0, 24) from z in Enumerable.Range(0, 2)
            select new HomelandFurnitureItemInfo { m_ItemID = z == 0 ? Nightstand : Teddy, m_Position = new(x * 2, y * 2, z) }];
        HomelandController.SetInfo(new(null!, HomelandAreaSize.Max, layout, []), LocalDataCenter.MyRoleID, enterEditorMode: true);
        FramesUntil(window, () => room.IsComplete);
        room.SelectFurniture(room.m_FurnitureList[^1]);
        Watch(window, 120);
        List<double> frames = [];
        FramesUntil(window, () =>
        {
            double before = s_Watch.Elapsed.TotalMilliseconds;
            room.m_FurnitureShower.Owner.LocalPosition = new Vector3(MathF.Sin(frames.Count / 20f) * 900, -700, 0);
            room.m_FurnitureShower.ShowGridArea();
            // s_LastWork is in seconds, hence the factor 1000; presenting and sleeping aren't part
            // of it.
            frames.Add(s_Watch.Elapsed.TotalMilliseconds - before + s_LastWork * 1000);
            return frames.Count == 300;
        });
        Console.WriteLine($"{layout.Length} pieces, one of them moving: {frames.Order().ElementAt(150):0.00} ms a frame (at most 2)");
    });
}
