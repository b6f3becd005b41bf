/*
 * Serves as an example that needs no server: ShowExample fills the machines found below it, and
 * Play then starts them with fixed or random results. Fill before playing, since the boards and
 * the lottery have no prizes until then. A machine that isn't there is skipped.
 */
using GameMessages;

namespace Game;

/// <summary>Shows the machines that stand below it with made-up prizes, and plays them to a result of its own.</summary>
public class KitMachines : Component, IExample
{
    /// <summary>
    /// At most 16 prizes, of which each odd one is replaced by item 1 or 2: place 1 gives 10 of
    /// item 1, place 3 gives 30 of item 2.
    /// </summary>
    static ItemInfo[] Prizes => [.. LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.Decoration).Take(16).Select(static (item, i) =>
        i % 2 == 0 ? new ItemInfo { itemID = item.Id, itemCount = 1 } : new ItemInfo { itemID = 1 + i % 4 / 2, itemCount = 10 * i })];

    public void Play()
    {
        Owner.GetBelow<TurnTable>()?.StartTurn(Chance.Source.Next(10), null);
        foreach (SlotMachine reel in Owner.GetAllBelow<SlotMachine>()) reel.Play(Chance.Source.Next(6), static () => { });
        // The result is set from the start callback, once the reel is at full speed. Resetting at
        // the end clears it, so that the next play rolls freely again.
        if (Owner.GetBelow<LotteryDraw>() is { } lottery) lottery.StartDraw(() => lottery.SetResult(2), lottery.ResetLottery, 1);
        // The result can't be set before the start, because StartDraw clears it.
        foreach (LuckyDraw ring in Owner.GetAllBelow<LuckyDraw>()) ring.StartDraw(() => ring.SetResult(4), null, 1);
        Owner.GetBelow<AniversaryLuckyDraw>()?.StartDraw(0, [8, 7], 1, null, null);
        // Only the first two cards are flipped, the second as the chosen one.
        foreach ((int i, CardItem card) in Owner.GetAllBelow<CardItem>().Index().Take(2)) card.DoFlip(i == 1, null);
    }

    void IExample.ShowExample()
    {
        ItemInfo[] prizes = Prizes;
        Owner.GetBelow<TurnTable>()?.LoadTurnTable(TurnTable.TableType.Activity);
        Owner.GetBelow<LotteryDraw>()?.InitDrawLayer(prizes[1..]);
        foreach (LuckyDrawBase board in Owner.GetAllBelow<LuckyDrawBase>())
            board.InitDrawLayer([.. prizes.Select(static (prize, i) => new AniversaryLotteryDrawInfo
            {
                dropItemID = prize.itemID, count = prize.itemCount, hadDrew = i == 3 ? 1 : 0, isSpecial = i switch { 0 or 8 => 1, 15 => 2, 5 => 3, _ => 0 },
            })], null);
        foreach ((int i, CardItem card) in Owner.GetAllBelow<CardItem>().Index()) card.SetInfo(prizes[i + 1]);
        Owner.GetBelow<OpenBoxCardItem>()?.SetInfo(Localization.Coin, 500, null);
    }

    IEnumerable<ExampleState> IExample.States => [new("playing", Play) { MadeUp = true }];
}
