using GameMessages;

namespace Game;

/// <summary>What the screens of the novice programme share.</summary>
public static class Novice
{
    public const int KeyItemID = 210115, RedPacketChestID = 1013;

    /// <summary>The states of milestones, login keys and clock-in days.</summary>
    public const int Ahead = 0, Claimable = 1, Claimed = 2, Missed = 3;

    /// <summary>The types of milestones.</summary>
    public const int SkinNote = 0, RedPacketNote = 1;

    /// <summary>What is claimed, as the servers number it.</summary>
    public enum Award { LoginKeys, Milestone, OnlineKeys, Rebate, ClockIn }

    /// <summary>The bits of the programme's module state.</summary>
    [Flags]
    public enum Waiting { LoginKeys = 1, ClockIn = 2, Rebate = 4, Skin = 16, RedPacket = 32 }

    public static Waiting WhatWaits => (Waiting)(ModuleStatusTip.Inst?.GetValue(ModuleType.NOVICE_IMPROVES, 0) ?? 0);

    /// <summary>The skin whose skill stands for its family.</summary>
    public static SkinInfo LastSkinOf(int residenceID) => LocalResources.SkinTable.Get(SkinItems.OfFamily(residenceID).LastOrDefault());

    public static string SkillNameOf(SkinInfo skin) => LocalResources.SkillTable.Find(skin.SkillID)?.Abbreviation ?? "";

    public static string TimeUntil(int time) => UITimeText.GetFormatTime(Math.Max(time - UtcTimeStamp.Now, 1), "");

    /// <summary>Says so in <paramref name="text"/> where a skin is for sale that the keys of the player's first days bring for nothing.</summary>
    public static void WarnOfGift(UIScope scope, SkinInfo skin, Text text)
    {
        if (!LocalPlayerDatabase.IsDuringActivity(LocalPlayerDatabase.Settings?.noviceNew) || LocalPlayerDatabase.HasForeverOfSkin(skin.Id)) return;
        LocalPlayerDatabase.ReqNoviceImprovesBasicsData(scope.Guard(() =>
        {
            if (LocalPlayerDatabase.NoviceImprovesInfo?.optedRid == skin.ResidenceID) text.Value = Localization.NoviceSkinIsFree;
        }));
    }

    /// <summary>Claims keys and shows them; <paramref name="refresh"/> asks anew for what has changed.</summary>
    public static void Claim(this UIScope scope, Award award, int index, VoidCallback refresh) =>
        scope.Claim(give => LocalPlayerDatabase.NoviceReceiveExtraAward(index, (int)award, answer => give(answer.items), refresh));
}
