/*
 * Takes a row's entry and tab number out of its data by RankPageViewUI's keys and passes them to
 * the template.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>The binder of a rank's rows.</summary>
public class RankUI_RankTemplate
{
    public RankTemplate m_RankTemplate;

    public void Bind(CommonDataCollection args) =>
        m_RankTemplate.SetInfo(args.Get<RankMsgInfo>(RankPageViewUI.InfoKey), args.Get<int>(RankPageViewUI.TabKey));
}
