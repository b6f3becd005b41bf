using GameMessages;

namespace Game;

/// <summary>
/// Opens the small dialogs that many screens share. A dialog's template is called like its class, or like its type where it needs
/// no class; one that isn't there yet doesn't open.
/// </summary>
public partial class ConfirmCtrl : Component
{
    public static ConfirmCtrl Inst => Singleton.OrCreate(ref field)!;

    public void ShowConfirmUI(ConfirmType type, object? data, VoidCallback? onSuccess, VoidCallback? onFailure, object? data2 = null)
    {
        if (!Enum.IsDefined(type) || UILobby.Current is not { } lobby || new DynamicPrefab(TemplateOf(type)).gameObject is not { } template) return;
        if (template.Get<CommonHelpPopupUI>() is { } help)
        {
            CommonHelpPopupUI.Show(help, data as int? ?? 0, true, true, null);
            return;
        }
        if (template.Get<HomelandGradeUpUI>() is { } gradeUp)
        {
            HomelandGradeUpUI.TryPopup(gradeUp, onSuccess, onFailure);
            return;
        }
        SceneObject? dialog = Open(lobby, template);
        dialog?.Get<IConfirmDialog>()?.ShowConfirmInfo(new Confirmation(type, data, onSuccess, onFailure, data2));
        if (type == ConfirmType.GetFreeSkinAD) LocalPlayerDatabase.ReportClickEvent("51");
        if (type == ConfirmType.GetFreeLuckyToyAD) LocalPlayerDatabase.ReportClickEvent("52");
    }

    /// <summary>Asks in words. Whoever has said not to be asked under this key has said yes.</summary>
    public void ShowConfirmUI(string content, string confirm, VoidCallback? onConfirm, VoidCallback? onCancel = null, string? title = null,
        string? notRemindPrefs = null, string? cancel = null, bool costs = false)
    {
        if (!string.IsNullOrEmpty(notRemindPrefs) && LocalPlayerDatabase.GetPrefValue(notRemindPrefs))
        {
            onConfirm?.Invoke();
            return;
        }
        UILobby.Show<CommonConfirm>(Templates.Find(nameof(CommonConfirm)))?.SetInfo(title, content, confirm, cancel, notRemindPrefs, onConfirm, onCancel, costs);
    }

    /// <summary>Whether the player can pay; if not, a dialog says where to get more.</summary>
    public static bool IsGoldEnough(int curAmount, int needAmount) => IsEnough(curAmount, needAmount, ConfirmType.GoldNotenough);
    public static bool IsDiamondEnough(int curAmount, int needAmount) => IsEnough(curAmount, needAmount, ConfirmType.DiamondNotenough);

    static bool IsEnough(int amount, int need, ConfirmType otherwise)
    {
        if (amount >= need) return true;
        Inst.ShowConfirmUI(otherwise, null, null, null);
        return false;
    }

    /// <summary>Pages and popups go through the stack; anything else is a notice that stands beside the others.</summary>
    static SceneObject? Open(UILobby lobby, SceneObject template)
    {
        if (template.Get<UILobbyElement>() is { } element) return lobby.Open(element)?.Owner;
        return ExpireTipsPanelUI.m_ExpireTipsPanelTransform is { } panel ? template.Copy(panel) : null;
    }

    /// <summary>Empty for a type that has no dialog.</summary>
    public static string TemplateOf(ConfirmType type) => type switch
    {
        ConfirmType.Buy => "ConfirmBuy",
        ConfirmType.Compose => "ConfirmCompose",
        ConfirmType.PieceNotenough => "PieceNotenoughConfirm",
        ConfirmType.Expire => "ExpireConfirm",
        ConfirmType.SoonExpire => "SoonExpireConfirm",
        ConfirmType.VipSoonExpire or ConfirmType.WeekCardSoonExpire => "VipSoonExpireConfirm",
        ConfirmType.Sell => "ConfirmSell",
        ConfirmType.SugarBeanNotenough => "SugarBeanNotEnoughUI",
        ConfirmType.RealNameRegister => "RealNameCertificatUI",
        ConfirmType.RealNameGuideUI => "RealNameRegisterGuidUI",
        ConfirmType.RenewPendant => "RenewPendant2UI",
        ConfirmType.PendantExpire => "PendanExpireUI",
        ConfirmType.RefuseInvitation => "ConfirmRefuseInvitationUI",
        ConfirmType.Recording => "SoundRecordingUI",
        ConfirmType.SetingLabel => "SetingLabelUI",
        ConfirmType.DirectionalGift => "DirectionalGiftUI",
        ConfirmType.DirectionalGiftSoonExpire => "DirectionalGiftSoonExpireUI",
        ConfirmType.GetFreeSkinAD => "GetFreeSkinAD_UI",
        ConfirmType.GetFreeLuckyToyAD => "GetFreeLuckyToyAD_UI",
        ConfirmType.PlayerLogin => "PlayerLoginUI",
        ConfirmType.ConfirmRefreshTaskUI => "ConfirmRefreshTask",
        ConfirmType.ConfirmRefreshTaskFreeUI => "ConfirmRefreshTaskFree",
        // These are asked for, but have no dialog.
        ConfirmType.CloseStore or ConfirmType.OrnamentComposePrompt or ConfirmType.PTokenBuyTokenUI or ConfirmType.PTokenExpirePromptUI => "",
        _ => type.ToString(),
    };
}
