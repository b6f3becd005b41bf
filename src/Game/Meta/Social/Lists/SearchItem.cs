/*
 * Shows one entry of a search answer, whose arrays are read at the same index;
 * SocialUI_SearchItemTemplate passes on both.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A player who was found or is recommended.</summary>
public class SearchItem : PlayerRow
{
    public Text m_InteractiveText;

    public void SetInfo(HttpResponseSearchAccount msg, int i)
    {
        // Comes first because Describe uses Info and the fallback text uses m_ID.
        Show(msg.roleID[i], msg.publicInfos.At(i));
        m_InteractiveText.Value = Describe(msg.actions.At(i)) ?? StringUtility.Format(Localization.PlayerNumber, m_ID);
    }
}

public class SocialUI_SearchItemTemplate
{
    public SearchItem m_SearchItemTemplate;

    public void Bind(CommonDataCollection args) => m_SearchItemTemplate.SetInfo(args.Get<HttpResponseSearchAccount>("answer"), args.Get<int>("infoID"));
}
