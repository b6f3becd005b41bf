/*
 * Plays the novice programme through the lobby's own buttons and compares what the local player
 * database and the windows then show. A test opens the page with Open, puts keys in with Push and
 * lets days pass with ComeBackAfter, which moves the date and restarts the game. After such a
 * restart the lobby has to be entered again, mostly through Open, before a button can be pressed.
 * TakeReward closes the popup that a claim brings up.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The novice programme from one day to the next. The player has chosen a family and holds two keys.</summary>
public class NoviceTests() : LobbyTest(Scenario.Beginner)
{
    const int c_PushKey = 31562, c_ClockInfo = 31565;

    /// <summary>
    /// Read anew at each use, so a condition that is polled sees the current counts. It may only be
    /// used once the database has been filled, as the null check is switched off.
    /// </summary>
    static HttpResponseNoviceImprovesBasicsData Info => LocalPlayerDatabase.NoviceImprovesInfo!;

    NoviceImprovesLoginUI Open()
    {
        EnterLobby();
        Lobby.GoHome(true);
        // Both ends are included, so five guide steps are marked before the page is opened.
        for (GuideType step = GuideType.NoviceImprovesStep1; step <= GuideType.NoviceImprovesStep5; step++) NewPlayerGuideManager.SetMark(step);
        Press("Novice");
        Until("the page is open", static () => OnTop<NoviceImprovesLoginUI>() != null);
        return OnTop<NoviceImprovesLoginUI>()!;
    }

    void Push()
    {
        // The wait is for one more than before, not for a fixed count, so this works with any
        // number of keys already in. A key that is refused lets the wait run out.
        int before = Info.cur;
        Press("PushButton");
        Until("the key is in", () => Info.cur == before + 1);
    }

    void ComeBackAfter(int days)
    {
        // Counted from the game's present date, so calls add up: 4 days and then 10 make 14.
        Date = Clock.Utc().AddDays(days);
        Restart();
    }

    void TakeReward()
    {
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>() != null);
        Press("OK");
        Wait(1);
    }

    [Fact]
    public void Keys_come_back_the_next_day_and_a_missed_day_can_be_bought()
    {
        Open();
        Push();
        Push();
        // Both keys of the start are in, so a third press only brings the tip.
        Press("PushButton");
        Assert.Equal(Localization.NoviceNoKeys, Tip);
        Press("Rebate");
        Wait(.5);
        Assert.Equal(NoviceImprovesRebateUI.Rebate.Gathering, OnTop<NoviceImprovesRebateUI>()!.m_ButtonState.State);

        ComeBackAfter(1);
        Open();
        Press("Rebate");
        Press("Take");
        TakeReward();
        Press("Close");
        Press("OnLineProgress");
        TakeReward();
        // The two keys of yesterday come back and the online reward adds five. None were left
        // over, so 0 + 2 + 5 = 7.
        Assert.Equal((2 + 5, 0, 0), (Info.ownKey, Info.curRebateKey, Info.curMagicKey));

        // Yesterday's login keys come by themselves, once.
        Press("Tasks");
        TakeReward();
        Assert.NotNull(OnTop<NoviceImprovesTaskUI>());
        Press("Close");
        int diamonds = LocalPlayerDatabase.PlayerInfo!.diamonds;
        Press("ClockIn");
        Top<NoviceImprovesClockUI>();
        // The calendar's message is refused from here until the faults are cleared below, so the
        // repair is paid for while the calendar can't be read.
        Refuse(c_ClockInfo);
        Press("Repair");
        Wait(.5);
        // Who is led away before the calendar counts them hasn't seen them.
        Lobby.GoHome(true);
        UntilToldAtHome(Novice.KeyItemID);
        Servers.Faults.Clear();
        Open();
        // To the 7 from above come 3 and 2, for yesterday's login and the repaired day together.
        Until("the keys are counted", static () => Info.ownKey == 7 + 3 + 2);
        Assert.Equal(diamonds - 20, LocalPlayerDatabase.PlayerInfo.diamonds);

        Push();
        Press("Packet");
        // Three keys are in by now, two from the first day and one from today. The packet asks for
        // one more, and the fourth opens it.
        Assert.Equal(StringUtility.Format(Localization.NoviceKeysToOpen, 1), Tip);
        Push();
        Wait(2);
        Press("Packet");
        Press("OpenPacket");
        Until("the packet opens", static () => OnTop<BoxOpenUI>() != null && Info.notes[1].state == Novice.Claimed);
    }

    [Fact]
    public void A_week_with_missed_days_is_not_called_complete()
    {
        Open();
        ComeBackAfter(8);
        Open();
        Press("ClockIn");
        Wait(1);
        Assert.Equal(NoviceImprovesClockUI.Offer.Missed, OnTop<NoviceImprovesClockUI>()!.m_ButtonState.State);
    }

    [Fact]
    public void Keys_that_go_in_before_yesterdays_are_claimed_come_back_too()
    {
        Open();
        Push();
        for (int day = 0; day < 2; day++)
        {
            ComeBackAfter(1);
            Open();
            if (day == 0) Push();
            Press("Rebate");
            Press("Take");
            TakeReward();
            // On the first return a second key goes in before the first is claimed: one key is
            // back and today's still waits, (1, 1). A day later that one is back too, (2, 0).
            Assert.Equal((day + 1, 1 - day), (Info.ownKey, Info.curRebateKey));
            Press("Close");
        }
    }

    [Theory]
    [InlineData(12615, true)]
    [InlineData(10704, false)]
    public void Before_a_skin_is_bought_one_reads_that_the_keys_bring_it(int skin, bool isGift)
    {
        EnterLobby();
        // The confirmation takes the number of the store's offer, not that of the skin, so the
        // offer for good is looked up first.
        int offer = LocalPlayerDatabase.FindSkinStoreItemInfo(skin, StoreData.BuyForeverSec)!.id;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Buy, offer, null, null);
        Wait(1);
        Assert.Equal(isGift ? Localization.NoviceSkinIsFree : LocalResources.SkinTable.Get(skin).Desc, OnTop<ConfirmBuy>()!.m_Desc.Value);
    }

    [Fact]
    public void Who_has_all_keys_is_neither_called_for_more_nor_sold_any()
    {
        Open();
        Push();
        ComeBackAfter(1);
        EnterLobby();
        // HasFlag with several flags asks for all three and tolerates others. The comparison
        // further down is exact, so there nothing else may wait.
        Assert.True(Novice.WhatWaits.HasFlag(Novice.Waiting.LoginKeys | Novice.Waiting.ClockIn | Novice.Waiting.Rebate));

        ChangeAccount(static me => me.Always(nameof(FirstDays)).counts["pushed"] = 62);
        Open();
        Assert.Equal(Novice.Waiting.Skin | Novice.Waiting.RedPacket, Novice.WhatWaits);
        Press("ClockIn");
        Wait(1);
        Assert.DoesNotContain(LocalPlayerDatabase.NoviceClockInfo!.items, static day => day.state == Novice.Missed);
    }

    [Fact]
    public void A_key_that_the_servers_refuse_can_be_tried_again()
    {
        NoviceImprovesLoginUI page = Open();
        Servers.Faults[c_PushKey] = new Fault(FaultKind.Refuse, Code: 1234);
        Press("PushButton");
        // The button is locked from the press on. It has to come free again after the refusal, or
        // the second try below would never get its key in.
        Assert.False(page.m_PushButton.Interactable);
        Wait(2);
        Servers.Faults.Clear();
        Push();
        // One of the two keys is left, so the refused press has cost none.
        Assert.Equal(1, Info.ownKey);
    }

    [Fact]
    public void The_skill_on_trial_ends_after_three_days_and_the_programme_after_fourteen()
    {
        NoviceImprovesLoginUI page = Open();
        Assert.EndsWith("2月10日 - 2月23日", page.m_Period.Value);
        Push();
        page.NoviceReceiveCollectNote(0);
        Until("the skin has its skill, also in the wardrobe", static () => SkillOfFirstSkin() != 0 && HasTalent());

        // After four days the trial is over but the programme still runs. Ten more days make
        // fourteen, and then its button is gone from the lobby.
        ComeBackAfter(4);
        EnterLobby();
        Assert.Equal(0, SkillOfFirstSkin());
        Until("the wardrobe knows it too", static () => !HasTalent());
        Assert.NotNull(Scenes.Find("Novice"));
        ComeBackAfter(10);
        EnterLobby();
        Assert.Null(Scenes.Find("Novice"));

        // A skin that isn't owned and one without a skill both give 0, so the wait for another
        // value above is what proves that the skill was there at all.
        static int SkillOfFirstSkin() => LocalPlayerDatabase.FindSkinsOwnedItemInfo(SkinItems.OfFamily(16)[0])?.skillID ?? 0;
        static bool HasTalent() => LocalResources.ResidenceTable.Get(16).Awards.Any(static id =>
            LocalResources.ResidenceAwardTable.Get(id).IsSkill && LocalPlayerDatabase.IsReceiveResidenceAward(id, false));
    }
}
