using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What waits in the skin event. Until its record has come, the states of the modules tell.
public partial class SkinActivityUI
{
    public static VoidCallback? OnRedPointChanged;

    public static bool RedPoint => RedPointUpFrameCollect || RedPointUpFrameDraw6YSkin || RedPointUpFrameLuckyToyGift
        || RedPointUpFrameTheServerLuckyToyRestore || RedPointUpFrameDecorationOff;

    public static bool RedPointUpFrameCollect => Waits(HasUpFrameCollectActivityAwards(), ModuleType.COLLECTSKINACTIVITY);
    public static bool RedPointUpFrameLockyToyRestore => Waits(HasUpFrameLuckyToyRestoreActivityAwards(), ModuleType.LUCKYTOYRESTORE);
    public static bool RedPointUpFrameDraw6YSkin => Waits(HasUpFrameDraw6YSkinActivityAwards(), ModuleType.DRAW6YSKIN_ACTIVITY);

    /// <summary>The servers know whether the gift was seen before this start of the game; the record only, that it isn't bought.</summary>
    public static bool RedPointUpFrameLuckyToyGift =>
        !m_SkinActivityLuckyToyGiftOpend && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.LUCKYTOYGIFT_ACTIVITY, 0) == true;

    public static bool RedPointUpFrameTheServerLuckyToyRestore => Waits(HasUpFrameTheServerLuckyToyRestoreAward(), ModuleType.THESERVERLUCKYTOYRESTOREAWARD);
    public static bool RedPointUpFrameDecorationOff => IsDuringActivity(Settings?.upFrameTime) && SkinActivity?.upFrameInfo is { Discount: 0 }
        && !Ownership.HasAll(LocalResources.GetSkinActivityInfo((int)SkinActivityEnum.DecorationOFF)?.Awards ?? []);

    /// <summary>While a family leaves, the record's part for new skins is empty.</summary>
    static bool Waits(bool byRecord, ModuleType module) =>
        SkinActivity?.upFrameInfo is { activityId: not 0 } ? byRecord : ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true;
}
