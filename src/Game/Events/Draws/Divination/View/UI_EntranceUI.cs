/*
 * Names the parts of the entrance, from the divining button and shown prizes to the skin preview,
 * its collecting bar and the players' results; the classes hold no logic, and DivinationActivityUI
 * attaches the buttons and moves the preview.
 */
using Game;

namespace RezeDoZe;

public class UI_EntranceUI : Component
{
    public UI_DiviningButton m_DiviningButton;
    public UI_ShowAwardItem[] m_AwardList;
    public SlitherPreview m_SkinLoader;
    public UI_SkinCollectBar m_ProgressBar;
    public SceneObject m_OwnMark, m_RedPoint, m_TaskRedPoint, m_PlayerResultList;
    public UI_PlayerResultItem m_PlayerResultItem;
    public Button m_TaskBtn;
}

public class UI_ShowAwardItem : Component
{
    public Image m_Icon;
    public UITipsDialogController m_TipsHolder;
}

public class UI_SkinCollectBar : Component
{
    public Text m_Value;
    public Image m_Fill, m_TextureLoader;
    public Button m_ComposeButton;
}

public class UI_PlayerResultItem : Component
{
    /// <summary>Robbed, or home with the prizes.</summary>
    public UIStateItem m_ResultState;
    public VariableText m_Text;
}
