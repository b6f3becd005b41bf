/*
 * Shows the lobby's door to the limited skin and derives its red point from the exchange state.
 * That state comes from the icon's own request or from the popup, which passes on each answer it
 * gets. Both ways end in OnRedpointRefresh, which stores the state and redraws.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to the limited skin, with a red point until it is first pressed, and again when the skin can be had.</summary>
[PerLogin]
public class VARizaLimitSkinEntrance : RecordDoor
{
    /// <summary>
    /// Static, so a newly created icon still knows that the door was pressed.
    /// </summary>
    static bool hasShownRedpoint;

    VARizaLimitSkinUI.Exchange? m_ExchangeSt;

    protected override OpenModuleType Module => OpenModuleType.VARizaLimitSkinActivity;

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.qqLimitSkinTime, settings.vaRizaSkinGrade);
    /// <summary>
    /// Null, before any answer, falls to the last case, as does an owned skin.
    /// </summary>
    protected override bool HasNews(ModuleStatusTip states) => m_ExchangeSt switch
    {
        VARizaLimitSkinUI.Exchange.Ready => true,
        VARizaLimitSkinUI.Exchange.Lacking => !hasShownRedpoint,
        _ => false,
    };
    protected override void Request() => new UIScope(this).SendNoWait(new HttpRequestVARizaLimitSkinActivity(), OnRedpointRefresh);

    protected override void Open()
    {
        hasShownRedpoint = true;
        base.Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        new UIScope(this).Listen(ref VARizaLimitSkinUI.OnRedpointRefresh, OnRedpointRefresh);
    }

    void OnRedpointRefresh(HttpResponseVARizaLimitSkinActivity info)
    {
        m_ExchangeSt = (VARizaLimitSkinUI.Exchange)info.exchangeSt;
        RefreshUI();
    }
}
