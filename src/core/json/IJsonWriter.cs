using System.Text;

namespace Norvo.Core.JsonUtil;

public interface IJsonWriter
{
    void WriteNull();
    void Write(bool value);
    void Write(int value);
    void Write(long value);
    void Write(float value);
    void Write(double value);
    void Write(string? value);

    /// <summary>Writes text that is JSON already, laid out like the rest.</summary>
    void WriteSerialized(string json);

    /// <summary>Without <paramref name="validate"/> the characters are copied as they are.</summary>
    void WriteSerialized(StringBuilder json, bool validate = true);

    void PutNull(string key);
    void Put(string key, bool value);
    void Put(string key, int value);
    void Put(string key, long value);
    void Put(string key, float value);
    void Put(string key, double value);
    void Put(string key, string? value);
    void PutSerialized(string key, string json);
    void ArrayBegin(int length = 0);
    void ArrayEnd();
    void ObjectBegin(int length = 0);
    void ObjectEnd();
    void ObjectKey(string key);
}
