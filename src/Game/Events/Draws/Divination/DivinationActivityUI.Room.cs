/*
 * Draws a run from the room record and acts out how it came into its state. RefreshUI calls
 * DrawRoom while a run is under way; DrawRoom fills tips, prizes and candles, lays the cards face
 * down, and leaves it to ActOutState to deal, turn up the boss or open the result panel.
 * ActOutState compares the record's state with m_LastUIState, which RefreshUI updates only after
 * the drawing, so the bomb and the win and lose sounds belong to a change and not to a redraw.
 * Deal and Bomb lock the page and unlock it when they are through.
 */
using GameMessages;
using RezeDoZe;

namespace Game;

// A run, as its record tells it.
public partial class DivinationActivityUI
{
    const string c_CoinIcon = "宝箱coin";
    const float c_DealGap = .05f, c_BombSeconds = .4f;

    public string m_NewPlayerLevel01 = "", m_NewPlayerLevel02 = "", m_NewPlayerLevel03 = "";
    public AudioItem m_StartSound, m_FaPaiSound, m_HammerSound, m_LoseSound, m_WinSound;

    UI_RoomUI Room => m_MainUI.m_RoomUI;
    /// <summary>
    /// cardOpenID counts from 1, so ID 3 is the card at index 2. An ID of 0 asks for index -1,
    /// which yields null; ShowBoss then does nothing and Bomb falls back on the room itself.
    /// </summary>
    UI_CardItem? TurnedCard => Room.m_Cards.ElementAtOrDefault(m_RoomInfo.cardOpenID - 1);

    static ItemInfo[] Prizes => m_RoomInfo.awards ?? [];

    public void RefreshLevelItem(int index, UI_LevelItem item)
    {
        int level = index + 1;
        item.m_Level.Value = $"{level}";
        item.m_State.State = LookOf(level);
        // The mark shows only while the run is still below the best level: with a best of 8 it
        // sits on level 8 during level 5 and is gone once level 8 is reached.
        item.m_BestMark.SetActive(level == m_RoomInfo.bestLevel && m_RoomInfo.curLevel < level);
    }

    public void ListToLevel(int level, bool anim)
    {
        Room.m_LevelList.Content!.Fill(Room.m_LevelItem, Enumerable.Range(0, Told.Count(m_RoomInfo.maxLevel)), (item, index) => RefreshLevelItem(index, item));
        // Scrolls to the level before the current one, so that the last step stays in sight: level
        // 5 gives index 3, which is level 4. Level 1 would give -1 and is raised to 0, as is an
        // empty list.
        Room.m_LevelList.ScrollToItem(Math.Max(Math.Min(level - 2, m_RoomInfo.maxLevel - 1), 0), anim);
    }

    public static void RefreshAwardItem(int index, UI_AwardItem item)
    {
        ItemInfo? prize = Prizes.ElementAtOrDefault(index);
        item.m_Prize.SetActive(prize != null);
        if (prize == null) return;
        DropItem row = LocalResources.DropItemTable.Get(prize.itemID);
        (item.m_Icon.Sprite, item.m_Count.Value) = (IconOf(row), prize.itemCount > 1 ? $"x{prize.itemCount}" : "");
        item.m_Name?.Value = row.Name;
        item.m_TipsLoader?.SetTips(row.Id);
        // Only skin pieces and gold can be raised by a candle. Other prizes map to None, for which
        // the search is skipped, so their bonus is 0 and the tip stays hidden.
        DivinationBuffType raisedBy = row.Type switch
        {
            DropItemType.SkinPiece => DivinationBuffType.SkinPiece,
            DropItemType.Gold => DivinationBuffType.Coin,
            _ => DivinationBuffType.None,
        };
        float bonus = raisedBy == DivinationBuffType.None ? 0 : ArrayUtility.Find(m_RoomInfo.buffs, buff => buff.type == raisedBy)?.value ?? 0;
        item.m_BuffTip.SetActive(bonus > 0);
        item.m_BuffText.Set(("count", Percent(bonus)));
    }

    static DivinationEnumLevelItemState LookOf(int level)
    {
        // The order decides overlaps: a star level being played shows as Current, and a star level
        // already passed still shows as Star, not Clear.
        if (level == m_RoomInfo.curLevel) return DivinationEnumLevelItemState.Current;
        if (IsStar(level)) return DivinationEnumLevelItemState.Star;
        return level < m_RoomInfo.curLevel ? DivinationEnumLevelItemState.Clear : DivinationEnumLevelItemState.Wait;
    }

    /// <summary>What the tip beside the cards is about.</summary>
    static UI_LevelTip.Page TipNow()
    {
        // Hints come before the star and the star before the revival. Fewer than two tip IDs, or
        // none at all, do not match and fall through.
        if (m_RoomInfo.tipIDs is [_, _, ..]) return UI_LevelTip.Page.Hint;
        if (IsStar(m_RoomInfo.curLevel)) return UI_LevelTip.Page.Star;
        return m_RoomInfo.state == DivinationState.REVIVED ? UI_LevelTip.Page.Revived : UI_LevelTip.Page.NextStar;
    }

    static bool IsStar(int level) => ArrayUtility.Contains(m_RoomInfo.starLevel, level);
    /// <summary>
    /// A share of 0.125 becomes "12.5". The invariant culture keeps the decimal point the same in
    /// every language.
    /// </summary>
    static string Percent(float share) => FormattableString.Invariant($"{share * 100:0.##}");

    Sprite? IconOf(DivinationBuffType type) => type == DivinationBuffType.Coin ? SpriteSource.Inst.FindSprite(c_CoinIcon) : PieceIcon;

    void DrawRoom(bool playEnter)
    {
        DrawTips();
        foreach ((int i, UI_AwardItem slot) in Room.m_AwardList.Index()) RefreshAwardItem(i, slot);
        Result.m_AwardList.Fill(Result.m_AwardItem, Enumerable.Range(0, Prizes.Length), static (item, i) => RefreshAwardItem(i, item));
        DrawCandle(Room.m_Buff01, m_RoomInfo.buffs?.ElementAtOrDefault(0));
        DrawCandle(Room.m_Buff02, m_RoomInfo.buffs?.ElementAtOrDefault(1));
        Room.m_GiveUpButton.Owner.SetActive(Prizes.Length > 0 && m_RoomInfo.state != DivinationState.VICTORY);
        // Must come before ActOutState: Rest turns each card face down and would hide a boss that
        // had just been turned up.
        foreach ((int i, UI_CardItem card) in Room.m_Cards.Index()) LayDown(card, i + 1);
        Room.m_BombLoader.SetActive(false);
        Room.m_PicLoader.Owner.SetActive(false);
        // Lifts the lock set by OnEnterUI or by a deal that this redraw cut short. It has to
        // precede ActOutState, where Deal and Bomb may lock the page again.
        MainUITouchable(true);
        ActOutState(playEnter);
        Room.m_LevelProgressText.Value = $"{m_RoomInfo.curLevel}/{m_RoomInfo.maxLevel}";
        ListToLevel(m_RoomInfo.curLevel, anim: true);
    }

    void DrawTips()
    {
        // Distance to the nearest star level ahead: with stars at 5 and 10, level 5 gives 5, since
        // the current level does not count. Past the last star the result is 0, and the next-star
        // tip is hidden below.
        int toNextStar = (m_RoomInfo.starLevel ?? []).Select(static level => level - m_RoomInfo.curLevel).Where(static ahead => ahead > 0)
            .DefaultIfEmpty().Min();
        UI_LevelTip.Page page = TipNow();
        Room.m_Tip.Owner.SetActive(page != UI_LevelTip.Page.NextStar || toNextStar > 0);
        (Room.m_Tip.m_State.State, Room.m_Tip.m_NextStarLevel.Value) = (page, $"{toNextStar}");
        if (m_RoomInfo.tipIDs is [int first, int second, ..]) Room.m_Tip.m_SpriteTip.Set(("count1", first), ("count2", second));

        // Having no revivals left is tested first, so a cost of 0 reads UsedUp rather than Free
        // when the count is 0.
        Room.m_NextReviveTip.m_ReviveType.State = m_RoomInfo.revivedCount < 1 ? UI_NextReviveTip.Page.UsedUp
            : m_RoomInfo.revivedCost < 1 ? UI_NextReviveTip.Page.Free : UI_NextReviveTip.Page.Paid;
        Room.m_NextReviveTip.m_Cost.Set(("revive", m_RoomInfo.revivedCount), ("cost", m_RoomInfo.revivedCost));
    }

    void DrawCandle(UI_BuffItem candle, DivinationBuff? buff)
    {
        // Other buff types, and no buff at all, leave the candle unlit. Only a missing buff also
        // skips the icon and text below.
        candle.m_HaveBuff.State = buff is { type: DivinationBuffType.Coin or DivinationBuffType.SkinPiece } ? UI_BuffItem.Shown.Bonus : UI_BuffItem.Shown.None;
        if (buff == null) return;
        candle.m_BuffType.State = buff.type == DivinationBuffType.Coin ? UI_BuffItem.Kind.OfCoins : UI_BuffItem.Kind.OfPieces;
        candle.m_Icon.Sprite = IconOf(buff.type);
        candle.m_Text.Set(("count", $"+{Percent(buff.value)}"));
    }

    static void LayDown(UI_CardItem card, int number)
    {
        // On a star level the star back wins over a hint, so no card there is Hinted and the hint
        // effect stays off. Elsewhere the effect also goes out on the card already opened, matched
        // by its number from 1.
        UI_CardItem.Back back = IsStar(m_RoomInfo.curLevel) ? UI_CardItem.Back.Star
            : ArrayUtility.Contains(m_RoomInfo.tipIDs, number) ? UI_CardItem.Back.Hinted : UI_CardItem.Back.Plain;
        card.Rest();
        card.m_TailState.State = back;
        card.m_SpecialFX.SetActive(back == UI_CardItem.Back.Hinted && number != m_RoomInfo.cardOpenID);
    }

    /// <summary>Sounds and the bomb belong to the passage into a state, not to the state.</summary>
    void ActOutState(bool playEnter)
    {
        switch (m_RoomInfo.state)
        {
            case DivinationState.NORMAL:
                ShowFirstTip();
                if (m_LastUIState == DivinationState.RESET) SoundManager.PlayOnce(m_StartSound);
                if (playEnter) Deal();
                break;
            case DivinationState.BOSS:
                ShowBoss(DivinationEnumCardHeadState.Boss);
                ShowResult(DivinationEnumResultPageUIState.EncounterBoss);
                break;
            // Coming straight from the boss, the revival is played with the bomb. Any other redraw
            // of a revived run shows the dead boss at once through the next case.
            case DivinationState.REVIVED when m_LastUIState == DivinationState.BOSS:
                Bomb();
                break;
            case DivinationState.REVIVED:
                ShowBoss(DivinationEnumCardHeadState.DeathBoss);
                break;
            case DivinationState.DEFEAT:
                ShowResult(DivinationEnumResultPageUIState.Robbed);
                // The sound waits a tenth of a second and is left out when the last drawing
                // already showed the defeat.
                if (m_LastUIState != DivinationState.DEFEAT) PlayLater(.1f, m_LoseSound);
                break;
            case DivinationState.VICTORY:
                ShowResult(DivinationEnumResultPageUIState.GetAward);
                if (m_LastUIState is DivinationState.NORMAL or DivinationState.REVIVED) SoundManager.PlayOnce(m_WinSound);
                break;
        }
    }

    void ShowFirstTip()
    {
        string? tip = m_RoomInfo.curLevel switch { 1 => m_NewPlayerLevel01, 2 => m_NewPlayerLevel02, 3 => m_NewPlayerLevel03, _ => null };
        // The guide marks for levels 1 to 3 follow one another, so level 3 is DivinationLevel01 +
        // 2. For other levels the tip is null and the method returns before this value is used.
        GuideType guide = GuideType.DivinationLevel01 + m_RoomInfo.curLevel - 1;
        if (tip == null || NewPlayerGuideManager.GetMark(guide)) return;
        NewPlayerGuideManager.SetMark(guide);
        UILobby.Current?.ShowTips(tip);
    }

    void Deal()
    {
        // Cards come in one after another, c_DealGap apart: the card at index 3 starts after .15
        // seconds. The page stays locked until the last card's Enter clip is over. Rest would drop
        // that callback, but DrawRoom then unlocks the page itself.
        MainUITouchable(false);
        PlayLater(.1f, m_FaPaiSound);
        foreach ((int i, UI_CardItem card) in Room.m_Cards.Index())
        {
            card.Owner.SetActive(false);
            Opening.After(i * c_DealGap, () =>
            {
                card.Owner.SetActive(true);
                card.Play("Enter", card == Room.m_Cards[^1] ? () => MainUITouchable(true) : null);
            });
        }
    }

    void ShowBoss(DivinationEnumCardHeadState look)
    {
        TurnedCard?.IsFaceUp = true;
        TurnedCard?.m_Head.Show(look);
    }

    void Bomb()
    {
        MainUITouchable(false);
        // LayDown has just turned the card face down, so the living boss is shown again first;
        // after c_BombSeconds the hammer sounds, the head changes to DeathBoss and the page is
        // unlocked.
        ShowBoss(DivinationEnumCardHeadState.Boss);
        Burst(Room.m_BombLoader, TurnedCard?.Owner ?? Room.Owner);
        Opening.After(c_BombSeconds, () =>
        {
            SoundManager.PlayOnce(m_HammerSound);
            ShowBoss(DivinationEnumCardHeadState.DeathBoss);
            MainUITouchable(true);
        });
    }

    static void Burst(SceneObject effect, SceneObject at)
    {
        // Moved before it is shown, so that the effect starts at its target.
        effect.Position = at.Position;
        effect.ShowAnew();
    }
}
