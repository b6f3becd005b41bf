/*
 * Opens a page of the game's own server as plain text in a scrolling popup. The static entry
 * checks the address and finds the popup, whose instance then fetches the page, reduces its markup
 * to text and fills the view. Until an answer comes a waiting line stands there, and a failed,
 * unreadable or wordless page ends in one fixed message.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>Shows the words of a page of the game's servers inside the game, as a phone's web view would: headings and paragraphs.</summary>
public class EmbeddedPage : Component, IExample
{
    const string c_Opening = "正在打开…", c_Closed = "这一页没有打开。请检查网络，过一会儿再试。";
    const float c_Patience = 10;

    public Text m_Title, m_Content;
    public ScrollRect m_Scroll;

    WebRequest? m_Request;

    /// <summary>False for pages of others, and where there are no screens.</summary>
    public static bool Show(string title, string url)
    {
        // The slash ends the server's address, so one that merely begins with the same characters
        // is refused.
        if (!url.StartsWith(GameServer.Address + "/", StringComparison.Ordinal)) return false;
        if (UILobby.Show<EmbeddedPage>(Templates.Find(nameof(EmbeddedPage))) is not { } page) return false;
        page.Open(title, url);
        return true;
    }

    void Open(string title, string url)
    {
        // An earlier request could otherwise answer late and overwrite the page opened after it.
        m_Request?.Abort();
        m_Title.Value = title;
        Fill(c_Opening);
        m_Request = WebRequest.Get(url);
        m_Request.TimeOut = c_Patience;
        m_Request.Start(this, answer => Fill(answer.Ok && Words(answer.Text) is { Length: > 0 } words ? words : c_Closed));
    }

    void Fill(string words)
    {
        m_Content.Value = words;
        m_Scroll.VerticalNormalizedPosition = 1;
    }

    static string Words(string page)
    {
        StringBuilder words = new();
        try
        {
            // Text outside these tags is dropped: "<h1>Rules</h1><p>Be kind</p><div>Bye</div>"
            // gives a bold "Rules", then "Be kind".
            foreach (XElement block in XmlItem.Parse(page).Descendants())
            {
                string text = block.Value.Trim();
                if (block.Name.LocalName == "p") words.Append(text).Append('\n');
                else if (block.Name.LocalName is "h1" or "h2" or "h3") words.Append($"\n<b>{text}</b>\n");
            }
        }
        catch (XmlException error) { Debugger.LogWarning($"A page can't be read: {error.Message}"); }
        return words.ToString().Trim();
    }

    void IExample.ShowExample() => Open("用户协议", PrivatePolicyUI.agreement);
}
