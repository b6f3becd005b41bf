/*
 * Supplies example states of the divination activity. Pretending overwrites the entrance and room
 * info with made-up values, redraws without the enter effect and then runs an optional step, such
 * as TurnExample, which shows opened cards without a request.
 */
using GameMessages;

namespace Game;

public partial class DivinationActivityUI : IExample
{
    /// <summary>
    /// The highest int makes Welcome return at once, so the greeting doesn't cover the examples.
    /// The "welcome" state stores 0 to bring it back.
    /// </summary>
    void IExample.ShowExample() => LocalPlayerDatabase.SetPrefValue(LAST_ENTER_DIVINATION_ACTIVITY_SESSION, int.MaxValue);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("welcome", () =>
        {
            LocalPlayerDatabase.SetPrefValue(LAST_ENTER_DIVINATION_ACTIVITY_SESSION, 0);
            RefreshUI(playEnter: false);
        }),
        new("rules", OnHelpButtonClicked),
        Pretending("hint", DivinationState.NORMAL, 5),
        Pretending("star", DivinationState.NORMAL, 8),
        Pretending("turned", DivinationState.NORMAL, 7, TurnExample),
        Pretending("leaving", DivinationState.NORMAL, 6, OnGetAwardAndExitClicked),
        Pretending("boss", DivinationState.BOSS, 6),
        Pretending("revived", DivinationState.REVIVED, 6),
        Pretending("robbed", DivinationState.DEFEAT, 10),
        Pretending("victory", DivinationState.VICTORY, 12),
    ];

    ExampleState Pretending(string name, DivinationState state, int level, Action? then = null) => new(name, () =>
    {
        m_LastUIState = m_EntranceInfo.state = m_RoomInfo.state = state;
        m_RoomInfo.curLevel = level;
        m_RoomInfo.bestLevel = 9;
        m_RoomInfo.revivedCount = 2;
        m_RoomInfo.revivedCost = 20;
        // Only NORMAL starts with no card open; the other states pretend that card 2 is.
        m_RoomInfo.cardOpenID = state == DivinationState.NORMAL ? 0 : 2;
        m_RoomInfo.tipIDs = level == 5 ? [1, 3] : [];
        // The slice needs at least three entrance awards to be loaded.
        m_RoomInfo.awards = [new() { itemID = 1, itemCount = 860 }, .. m_EntranceInfo.awards[..3]];
        m_RoomInfo.buffs = [new() { type = DivinationBuffType.Coin, value = .25f }];
        RefreshUI(playEnter: false);
        then?.Invoke();
    })
    { MadeUp = true };

    /// <summary>
    /// Runs after Pretending, which fills the buff used here. Index 1 is marked as the chosen card,
    /// and the room needs at least four cards.
    /// </summary>
    void TurnExample()
    {
        DivinationCardItemInfo[] cards =
        [
            new() { type = c_ItemCard, awards = Prizes[0] }, new() { type = c_ItemCard, awards = Prizes[1] }, new() { type = c_BossCard },
            new() { type = c_BonusCard, buff = m_RoomInfo.buffs[0] },
        ];
        foreach ((int i, DivinationCardItemInfo card) in cards.Index())
        {
            RefreshCardHeadUI(i, card, i == 1);
            Room.m_Cards[i].IsFaceUp = true;
        }
    }
}
