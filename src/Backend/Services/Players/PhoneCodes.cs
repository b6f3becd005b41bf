using System.Globalization;
using System.Security.Cryptography;
using Game;

namespace Backend;

/// <summary>Verification codes, by which a player shows that a phone is theirs.</summary>
sealed class PhoneCodes
{
    const int c_Seconds = 10 * UtcTimeStamp.MINUTESECOND;
    const int c_Tries = 10;

    readonly Dictionary<string, (string Code, int Until, int Wrong)> m_Sent = [];

    /// <summary>The text message with a new code, which is still to be delivered.</summary>
    public string Write(string? phone)
    {
        // A new code forgets no wrong tries: else all codes could be guessed.
        int wrong = WrongTries(phone);
        string code = RandomNumberGenerator.GetInt32(1000, 10000).ToString(CultureInfo.InvariantCulture);
        m_Sent[phone!] = (code, UtcTimeStamp.LocalNow() + c_Seconds, wrong);
        return $"验证码 {code}，请不要告诉别人";
    }

    /// <summary>Refuses unless this code was sent to this phone, a short while ago and not guessed at too often.</summary>
    public void Check(string? phone, string? code)
    {
        int wrong = WrongTries(phone);
        if (!m_Sent.TryGetValue(phone!, out var sent) || UtcTimeStamp.LocalNow() > sent.Until) throw new Refusal(Problem.WrongCode, "请先获取一个新的验证码");
        if (code == sent.Code) return;
        m_Sent[phone!] = sent with { Wrong = wrong + 1 };
        throw new Refusal(Problem.WrongCode, "验证码不对，再看一眼");
    }

    /// <summary>Refuses after too many, until the last code has run out.</summary>
    int WrongTries(string? phone)
    {
        if (!m_Sent.TryGetValue(Valid(phone), out var sent) || UtcTimeStamp.LocalNow() > sent.Until) return 0;
        return sent.Wrong < c_Tries ? sent.Wrong : throw new Refusal(Problem.WrongCode, "错得太多了，过十分钟再试");
    }

    static string Valid(string? phone) => phone is { Length: >= 6 and <= 20 } && phone.All(char.IsAsciiDigit) ? phone : throw new Refusal(Problem.Unreadable);
}
